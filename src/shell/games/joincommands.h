#pragma once

#include "bus/command.h"

namespace mj {

/// Joins the table of a request; a high entry fee has to be confirmed first.
class JoinGameCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

/// Takes a seat at a tournament's table; the same request.
class TakeSeatTournamentCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

// Registration for an official tournament, and what the player reads meanwhile.

class RegisterForTournamentCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

class UnregisterForTournamentCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

/// The notice that announced it has no answer to give way to.
class RegistrationFailedCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

class RegisterForTournamentSuccessCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

class UnregisterForTournamentSuccessCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
