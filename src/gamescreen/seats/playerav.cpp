/*
 * Copies a player's data into the fields of his card and loads his picture. The copy is made once
 * per setPlayer(), so later changes of the player show only after another call.
 */
#include "gamescreen/seats/playerav.h"

#include "avatars/picture/avatarpic.h"
#include "settings/vocabulary/events.h"

namespace mj {

PlayerAv::PlayerAv(View* parent)
    : View(parent)
    , m_avPic(new AvatarPic(this))
{
}

void PlayerAv::setPlayer(const ITableView::Player& player)
{
    static const QHash<QString, QRgb> colors{
        {"s", 0x1A6093}, {"w", 0xC77A1E}, {"n", 0x892F26}, {"e", 0x3BAB1B}};
    if (!player) return;
    setPlayerId(player->userId());
    setPlayerName(player->userName());
    setLocation(player->location());
    // A side outside the four yields 0, which is black.
    setColor(colors.value(player->location()));
    m_beltIcon->setBelt2(player->belt(), -1, false);
    setCountry(player->Country());
    if (const auto guild = player->Guild()) {
        setGuildId(guild->Id);
        setGuildName(guild->Name);
    }
    setPoints(player->points());
    setPlayerFbId(player->FacebookUid());
    setPlayerMmId(player->MatchmoveUid());
    // The picture of player -12 is that of 12, while playerId above keeps the sign.
    m_avPic->loadAvatar(std::abs(player->userId()));
}

void PlayerAv::tapped()
{
    const QVariantMap wish{{"action", "playerInfo"}, {"param", m_playerId}};
    dispatch(EventExt(EventExt::CLICK, wish, true, true));
}

}
