#pragma once

#include "controls/frame/view.h"

namespace mj {

/// A player's grade. It draws nothing itself: its skins show the badge in four forms (style names "",
/// "compact", "friend" and "header") and redraw it once after any number of changes.
class PlayerBelt : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
#define BELT_VALUE(Type, name, setName)                                                                      \
    Q_PROPERTY(Type name READ name WRITE setName NOTIFY propertiesUpdated)                                   \
public:                                                                                                      \
    Type name() const { return m_##name; }                                                                   \
    void setName(Type value)                                                                                 \
    {                                                                                                        \
        m_##name = value;                                                                                    \
        touch();                                                                                             \
    }                                                                                                        \
                                                                                                             \
private:                                                                                                     \
    Type m_##name{};

    BELT_VALUE(int, beltValue, setBeltValue)   ///< one of Enum::BeltTypes
    BELT_VALUE(int, gameTypeId, setGameTypeId) ///< 0 or less for none
    BELT_VALUE(bool, showDollarSign, setShowDollarSign)
    BELT_VALUE(bool, isPs, setIsPs)        ///< the player holds a player service
    BELT_VALUE(int, cashMode, setCashMode) ///< one of Enum::CashSettings
    BELT_VALUE(double, rating, setRating)
    BELT_VALUE(int, rank, setRank)
#undef BELT_VALUE
    Q_PROPERTY(QString standing READ standing NOTIFY propertiesUpdated)

public:
    static constexpr Name PROPERTIES_UPDATED{u"propertiesUpdated"};

    using View::View;

    /// Sets all but the rating and the rank.
    void setBelt2(int belt, int gameTypeId = 0, bool dollarSign = false, bool ps = false, int cashMode = 10);

    /// Rating and rank, a line each; a value that is the largest of its type is left out.
    QString standing() const;

Q_SIGNALS:
    void propertiesUpdated();

private:
    void touch();

    bool m_isTouched = false;
};

}
