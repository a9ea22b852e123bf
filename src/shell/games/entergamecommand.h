#pragma once

#include "bus/command.h"

namespace mj {

/// From the lobby to the joined table. A table that can't be shown is left again at once.
class EnterGameCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

/// Back to the list that the table came from; with "game_only" nothing but the game's controller goes. With
/// "keep_seat" he will be called when the game begins for which he waits.
class ExitGameCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
