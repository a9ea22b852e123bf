#pragma once

#include "bus/command.h"
#include "session/calls.h"

namespace mj {

/// Finds a table for the player's wish and joins it; after a game also one like the last.
class PlayAGameCommand : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;

private:
    void onTables(const SResult& answer);
    void giveUp(double errorId, const QString& why);

    Visit m_visit;
};

/// Looks whether the player has left a game running, and puts it into the body as gameToReturn. When that
/// can't be found out, or he has come to another table meanwhile, its sequence ends here.
class GetGameInProgressASCommand : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;

private:
    void onMyTables(const SResult& answer);
    void giveUp(double errorId, const QString& why);

    Visit m_visit;
};

/// Tells the player that he has lost his seat in a running game, and offers the way back if there is one.
class TellOfLostSeatCommand : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;

private:
    void onMyTables(const SResult& answer);
    void giveUp(double errorId, const QString& why);
};

/// Offers to return to that game.
class AskEnterGameInProgressASCommand : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;
};

/// Returns to that game at once; without one the player gets another, of the body's gameTypeId.
class JoinReturnOrPlayAGameASCommand : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;
};

class CheckGameInProgressMacroCommand : public CommandSequence
{
    Q_OBJECT
public:
    CheckGameInProgressMacroCommand()
    {
        add<GetGameInProgressASCommand>();
        add<AskEnterGameInProgressASCommand>();
    }
};

class ReturnOrPlayAGameMacroCommand : public CommandSequence
{
    Q_OBJECT
public:
    ReturnOrPlayAGameMacroCommand()
    {
        add<GetGameInProgressASCommand>();
        add<JoinReturnOrPlayAGameASCommand>();
    }
};

/// Leaves the finished table for another one with the same players.
class PlayAgainCommand : public Command
{
    Q_OBJECT
public:
    void execute(Notification& notification) override;
};

}
