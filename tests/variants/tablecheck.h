#pragma once

#include "localserver/game/match.h"

namespace mj {

class GameProxy;
class Space;

/// How the table of a viewer who has been shown everything differs from the server's; empty when it does not.
QStringList differences(const Space& table, const GameProxy& game, const server::Match& match, int viewer);
/// The pairs of tiles that lie in each other.
QStringList cuts(const Space& table);

}
