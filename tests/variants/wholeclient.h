#pragma once

#include "fingers.h"
#include "witness.h"

#include "shell/mobileapp.h"
#include "support/fixture.h"
#include "support/steppedserver.h"

#include <QRandomGenerator>

namespace mj {

class GameProxy;
class Login;
struct VariantRules;

/// The whole client, without a window, and Ann, who uses it at one table of the local server after another.
/// All chance comes from `chance` and all time from the stepped clock, so a seed repeats a run.
class WholeClient : public Fixture
{
public:
    /// The nine that are played.
    static const QList<const VariantRules*>& variants();

protected:
    static constexpr int StepMs = 50;
    static constexpr int LongestWaitMs = 60000;
    static inline const QString Password = "Nine-Gates-1919";

    /// Her chance, and that of the client.
    void seedAll(quint32 seed);
    /// Up to the login screen.
    void launch();
    /// The clock stands still while the client reads its files.
    void awaitStartUp();
    /// Does nothing unless the login screen is ready for it.
    void submitLogin();
    static bool isSignedIn();

    /// Its options, and the computers' pace, vary with the number of the game.
    void openTable(const VariantRules& rules, int game, int seconds);
    static GameProxy& games();
    /// Null away from the table.
    QelGameMediator* controller() const;
    server::Table& table() { return server.table(tableId); }
    const server::Match& match() { return server.match(tableId); }
    Fingers fingers() { return {*controller(), match().play(), server.seatOf(tableId, ann.id()), chance}; }
    void enter();
    void confirmLeaving();

    bool isAwaited() { return !isSpectator && server.awaits(tableId, ann.id()); }
    bool hasHeardAll();
    bool hasShownAll();
    /// For what the server waits for, and not for something before it that is still on the screen.
    bool isPrompted();
    bool showsThePoints();
    /// Posts a message for her alone that makes no sense.
    void tellNonsense();

    /// One step of time.
    virtual void live() { pass(StepMs); }
    template <class Test>
    void waitFor(const QString& what, Test isSo, int mostMs = LongestWaitMs)
    {
        for (int ms = 0; !isSo(); ms += StepMs) {
            if (ms > mostMs) throw Failure("waited in vain for " + what);
            live();
        }
    }
    /// Throws a Failure that names the deal, unless all of these are empty.
    void failOn(QStringList faults);

    const std::shared_ptr<Witness> witness = std::make_shared<Witness>();
    SteppedServer server;
    server::User& ann = server.world().users.add("Ann", Password, Enum::Gender::Female);
    QRandomGenerator chance;
    bool isSpectator = false;
    int tableId = 0;

private:
    std::unique_ptr<MobileApp> m_application;
    const VariantRules* m_rules = nullptr;
};

}
