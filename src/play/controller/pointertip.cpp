/*
 * Composes the tip for a tile or a player and hands it to the view, which keeps the text itself,
 * so there is no state here. An empty text means that no tip is open: close() sets one, and
 * follow() then does nothing. That is why open() stores the text before it calls follow() to place
 * it.
 */
#include "play/controller/pointertip.h"

#include "models/game/gameuserinfomodel.h"
#include "play/controller/gamehelperset.h"
#include "play/controller/itableview.h"
#include "session/social/guildsmanager.h"
#include "session/social/topplayershelper.h"
#include "session/social/topplayersmanager.h"
#include "settings/collections/tilenamescollection.h"
#include "settings/texts/res.h"
#include "table/tiles/gametile.h"

#include <QCursor>

namespace mj {

QString PointerTip::textOf(const GameTile& tile, bool isAmerican, bool withCounts)
{
    QString text = TileNamesCollection::getInstance().getTileName(tile.id(), isAmerican);
    if (tile.type() == GTile::TYPES::WALL) {
        if (tile.subType() == GTile::SUBTYPE::WALL_DEAD)
            text += "\n(" + Res::getValue("Game.View.DeadWall") + ')';
        if (tile.subType() == GTile::SUBTYPE::WALL_DORA)
            text += "\n(" + Res::getValue("Game.View.DoraIndicator") + ')';
    }
    // The helper may know no such kind, and then the counts are left out. With a count of 4, 1
    // discarded and 1 used, the tip says 2 available and 1 discarded.
    if (const auto kind = GameHelperSet::getTile(tile.id(), true); kind && withCounts)
        text += QString("\n%1: %2\n%3: %4")
                    .arg(Res::getValue("Game.View.Available"))
                    .arg(kind->count - kind->disc - kind->used)
                    .arg(Res::getValue("Game.View.Discarded"))
                    .arg(kind->disc);
    return text;
}

QString PointerTip::textOf(const GameUserInfoModel& player)
{
    QString text = player.userName();
    if (const auto guild = player.Guild()) {
        text += "\nGuild: " + guild->Name;
        const uint place = GuildsManager::instance().getGuildPlace(guild->Id);
        // A place of 0 or one beyond the third adds nothing to the guild's name.
        if (place >= 1 && place <= 3) text += QString(" (Top-%1)").arg(place);
    }
    const uint rank = TopPlayersManager::instance().getPlayerRank(player.userId());
    if (rank >= 1 && rank <= 50) text += '\n' + TopPlayersHelper::getRankString(rank);
    return text;
}

void PointerTip::open(ITableView& view, const QString& text)
{
    view.setPointerTip(text);
    follow(view);
}

void PointerTip::follow(ITableView& view)
{
    // The tip stands 10 to the right of the pointer and 10 above it: a pointer at (200, 300) puts
    // it at (210, 290).
    if (!view.pointerTip().isEmpty()) view.setPointerTipPosition(QCursor::pos() + QPoint(10, -10));
}

void PointerTip::close(ITableView& view)
{
    view.setPointerTip({});
}

}
