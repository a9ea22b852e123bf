/*
 * Declares a card whose texts and numbers are fields filled by setPlayer(), while the picture and
 * the belt are objects of their own that live as long as the card. Those two are updated in place
 * and never exchanged, which is what lets their properties be CONSTANT.
 */
#pragma once

#include "avatars/picture/avatarpic.h"
#include "controls/badges/playerbelt.h"
#include "play/controller/itableview.h"

#include <QColor>

namespace mj {

/// A player's card in the colour of his screen side. A tap asks for his information.
class PlayerAv : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::AvatarPicture* avPic READ avPic CONSTANT)
    Q_PROPERTY(mj::PlayerBelt* beltIcon READ beltIcon CONSTANT)
    HOLDS(int, playerId, setPlayerId)
    HOLDS(QString, playerFbId, setPlayerFbId)
    HOLDS(QString, playerMmId, setPlayerMmId)
    HOLDS(QString, playerName, setPlayerName)
    HOLDS(QString, location, setLocation)
    HOLDS(QString, country, setCountry)
    HOLDS(int, guildId, setGuildId, -1)
    HOLDS(QString, guildName, setGuildName)
    HOLDS(double, points, setPoints, -999999)
    HOLDS(bool, showPoints, setShowPoints, true)
    HOLDS(QColor, color, setColor, QRgb(0x0080C0))

public:
    explicit PlayerAv(View* parent = nullptr);

    // The conversion from AvatarPic needs the full type, so a forward declaration would not do
    // here.
    AvatarPicture* avPic() const { return m_avPic; }
    PlayerBelt* beltIcon() const { return m_beltIcon; }
    /// No player changes nothing.
    void setPlayer(const ITableView::Player& player);
    // Sends the id held at the time of the tap, so setPlayer() has to come first.
    Q_INVOKABLE void tapped();

Q_SIGNALS:
    void changed();

private:
    AvatarPic* m_avPic;
    PlayerBelt* m_beltIcon = new PlayerBelt(this);
};

}
