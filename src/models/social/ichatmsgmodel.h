#pragma once

#include "models/model.h"

namespace mj {

/// What every chat shows of a message, whatever kind it is.
class IChatMsgModel : public mj::Observable
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString message READ message NOTIFY changed)
    HOLDS(bool, read, setRead)
    /// The author's place among the best players, 0 when he has none.
    VALUE(uint, playerRank)

public:
    virtual int id() const = 0;
    /// The room it was said in; 0 for a private one.
    virtual int chatId() const { return 0; }
    virtual QString message() const = 0;
    virtual QString colour() const = 0;
    virtual QDateTime postTime() const = 0;
};

}
