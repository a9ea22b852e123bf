#pragma once

#include "remote/fieldtype.h"
#include "remote/sendlvo.h"
#include "remote/serverresponsedto.h"

namespace mj {

/// An answer, with the request that it belongs to.
class SResult
{
public:
    explicit SResult(std::shared_ptr<ServerResponseDTO> envelope = {}, SendLVOPtr context = {},
                     bool isLate = false)
        : data(std::move(context))
        , isLate(isLate)
        , m_envelope(std::move(envelope))
    {
    }

    /// The caller's own object.
    SendLVOPtr data;
    /// It comes after a fault or another answer: the call was given up or asked anew.
    bool isLate;

    bool isValid() const { return !error(); }
    std::shared_ptr<ErrorResultDTO> error() const { return m_envelope ? m_envelope->Error : nullptr; }
    QVariant result() const { return m_envelope ? m_envelope->Result : QVariant(); }

    /// The result as a record of class T; none when it is something else.
    template <class T>
    std::shared_ptr<T> record() const
    {
        return recordOf<T>(result());
    }
    /// The result as a list of records of class T; null when it is no list.
    template <class T>
    RecordList<T> records() const
    {
        return recordsOf<T>(result());
    }

    /// Shows neither what was asked nor what came back.
    QString toString() const
    {
        return QString("isValid=%1, error=%2, data=%3, response=%4")
            .arg(isValid() ? "true" : "false", error() ? error()->toString() : "null",
                 data ? "[SendLVO]" : "null", m_envelope ? "[ServerResponseDTO]" : "null");
    }

private:
    std::shared_ptr<ServerResponseDTO> m_envelope;
};

}
