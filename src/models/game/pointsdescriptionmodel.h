#pragma once

#include "models/game/pointsdescriptiondetialesdto.h"
#include "remote/records/pointsdescriptiondto.h"

namespace mj {

/// What one player scored in a deal.
class PointsDescriptionModel : public Model<PointsDescriptionDTO>
{
    Q_OBJECT
    READS(QString, Concealed, Concealed, "")
    READS(QString, Melded, Melded, "")
    READS(QString, Side, Side, "")
    READS(int, UserId, UserId, -1)
    EDITS(bool, IsWinner, setIsWinner, IsWinner)
    READS(int, Place, Place, -1)

public:
    /// Throws when the record's description is no sound XML.
    explicit PointsDescriptionModel(std::shared_ptr<PointsDescriptionDTO> dto = nullptr);

    /// Never missing: without a description all points are 0 and all lists empty.
    const std::shared_ptr<PointsDescriptionDetialesDTO>& Descr() const { return m_descr; }
    /// Reads a description; an empty text changes nothing.
    void setDescr(const QString& xml);

private:
    std::shared_ptr<PointsDescriptionDetialesDTO> m_descr = std::make_shared<PointsDescriptionDetialesDTO>();
};

}
