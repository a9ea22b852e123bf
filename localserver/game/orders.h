#pragma once

#include "localserver/play/board.h"
#include "localserver/strange.h"

#include <QSet>

namespace mj::server {

/// What tests and walks order of the games, written as "name=value&name=value". Tiles are their numbers, with
/// spaces between them; winds are e, s, w and n.
///
/// These hold until they are ordered otherwise:
///     seed=7             chance in the games that begin from now on
///     pace=1000          milliseconds that a computer thinks; its other waits are multiples of that
///     intro=3000         milliseconds from the dice to the tiles
///     pause=15000        milliseconds between two deals
///     company=700        milliseconds until the next computer sits down with somebody; "never" too
///     computers=passive  they only draw and discard, unless a move is ordered; "keen" ends that
///     silent=s w         the computers at these winds do nothing; no wind ends that
///     lobby=still        nothing moves at the tables without people; "alive" ends that
///     crowd=10000        so many more players are online, whom nobody meets
///     strange=7          the server does what it may and usually doesn't (see Strange), with this seed;
///                        0 ends that; names in place of a number give it just those habits (see Habit)
/// These serve once, and several wait in their order:
///     move=s pung        the computer at that wind makes this move as soon as it may; "e put_tile 15"
///     table=RoundsCount:0,TimeLimit:5   fields of the next waiting table that somebody joins
///     seat=w             the seat of who joins it
/// and the wall of one deal, of which any part may be named:
///     east=11 12 13&south=…&west=…&north=…   the hands
///     draws=…&replacements=…&dora=…&ura=…    the first draw is the dealer's
///     length=5           the wall is out after so many draws
/// These happen at once:
///     announce=invitation   to everybody who is signed in; "email" asks for an address
///     announce=round     the official tournaments begin for which somebody has registered
class Orders
{
public:
    /// Throws a Failure for what is no order.
    void take(const QString& text);

    std::optional<quint32> seed;
    double paceMs = 1000;
    /// The tiles come when a client has stopped for its dice, so that the first move's time begins after
    /// them.
    double introMs = 3000;
    double pauseMs = 15000;
    double companyMs = 700;
    bool arePassive = false;
    QSet<int> silent;
    bool isLobbyStill = false;
    int crowd = 0;
    std::shared_ptr<Strange> strange;

    /// By wind.
    std::array<QList<Move>, 4> moves;
    QList<Stacking> walls;
    QVariantMap tableFields;
    QString seat;
    std::function<void(const QString& what)> announce;

private:
    void take(const QString& name, const QString& value);
};

}
