/*
 * Gives tests of the game a table they can drive by hand. A test calls start() first, which opens
 * the table, seats the players and waits for the end of the intro; the other helpers depend on the
 * table id it stores. Moves then go out through call(), error() or move(), while waiting is done
 * with server.until() and a condition. What the server tells is fetched by poll(), which remembers
 * a position for each table and user, so that heard() yields only what came since the last time.
 */
#pragma once

#include "localserver/refusal.h"
#include "remote/records/gamemessagesdto.h"
#include "support/fixture.h"
#include "support/steppedserver.h"

#include <gmock/gmock.h>

namespace mj::server {

using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

/// Ann at a table of the stepped server, making her calls herself. Computers are quick, and passive until
/// ordered otherwise.
class Sitting : public Fixture
{
protected:
    Sitting() { server.order("pace=0&intro=0&company=0&computers=passive"); }

    QVariant call(const User& user, const QString& method, const QVariantList& arguments = {})
    {
        // Calls of the game begin with 0 and the table's id, so callers give only what follows
        // these two.
        return server.call(user, "Game." + method, QVariantList{0, id} + arguments);
    }
    template <class T>
    std::shared_ptr<T> ask(const User& user, const QString& method, const QVariantList& arguments = {})
    {
        return recordOf<T>(call(user, method, arguments));
    }
    /// The number of the refusal; 0 for none.
    template <class Work>
    static int errorOf(Work work)
    {
        // Only refusals are turned into numbers; another exception passes through and fails the
        // test.
        try {
            work();
            return 0;
        } catch (const Refusal& refusal) {
            return refusal.id;
        }
    }
    int error(const User& user, const QString& method, const QVariantList& arguments = {})
    {
        return errorOf([&] { call(user, method, arguments); });
    }

    /// She is east unless the orders say otherwise, and has been dealt her tiles.
    void start(int gameType, const QString& orders = {}, const QVariantMap& fields = {})
    {
        // A test may start several tables in turn. An id of 0 means there is none to leave yet.
        if (id)
            for (const User* person : table().visitors())
                call(*person, "Leave");
        id = server.openTable(gameType, fields);
        // The positions in m_lastIds can stay, since their keys contain the table's id and a new
        // table thus begins at 0.
        m_heard.clear();
        // The orders are given before Ann joins, so that they already hold when the seats fill and
        // the tiles are dealt.
        server.order(orders);
        call(ann, "Join");
        startWhenFull();
    }
    void startWhenFull()
    {
        // The assertions need a function that returns nothing, and a failing one leaves only this
        // function, not the test that called it.
        ASSERT_TRUE(server.until([&] { return table().freeSeats() == 0; }));
        call(ann, "Start");
        ASSERT_TRUE(server.until([&] { return board().phase != Board::Phase::Intro; }));
        // Spectators are among the visitors too, but only those who sit have this mode to change.
        for (const User* person : table().visitors())
            if (table().isSeated(*person)) call(*person, "ChangeAutoPassMode", {0});
    }
    int move(const QString& name, int tile = 0) { return error(ann, "MakeMove", {name, tile, board().turn}); }
    bool isAsked()
    {
        return server.until([&] { return server.awaits(id, ann.id()); });
    }
    bool dealEnds()
    {
        return server.until([&] { return board().phase == Board::Phase::Over; });
    }
    /// Lets everybody play as a computer would, until something is so.
    template <class Test>
    bool playUntil(Test isSo)
    {
        return server.until(
            [&] {
                for (const User* person : table().visitors()) {
                    // The condition is tested again before each person, so that play stops as soon
                    // as it holds and not only after a full round.
                    if (isSo() || !table().isSeated(*person)) continue;
                    poll(*person);
                    if (!server.awaits(id, person->id())) continue;
                    const Move advice = server.advice(id, person->id());
                    call(*person, "MakeMove", {advice.name, advice.tile, board().turn});
                }
                return isSo();
            },
            3600000);
    }
    bool playToTheEnd()
    {
        return playUntil([&] { return match().isOver(); });
    }

    void poll(const User& user)
    {
        // A first visit inserts 0. The reference then moves on with each message read, so the next
        // poll asks only for later ones.
        int& lastId = m_lastIds[{id, user.id()}];
        const auto answer = ask<GameMessagesDTO>(user, "Gam", {lastId, 0, 0});
        for (const auto& message : answer->Game) {
            lastId = message->Id;
            // Before there is a match nobody has a seat, so the message is noted without a wind.
            const int seat = table().match() ? server.seatOf(id, message->UserId) : Nobody;
            m_heard[user.id()] += (seat == Nobody ? "" : windLetter(seat) + ':') +
                                  QString::number(message->Type) +
                                  (message->Message.isEmpty() ? "" : ' ' + message->Message) + "; ";
        }
    }
    /// What is new to somebody, with winds for users: "e:8 215; e:12 15; 18; ".
    std::string heard(const User& user)
    {
        poll(user);
        // Taking the text out empties the store, so a second call tells only newer messages.
        return m_heard.take(user.id()).toStdString();
    }
    std::string heard() { return heard(ann); }

    Table& table() { return server.table(id); }
    const Match& match() { return server.match(id); }
    const Board& board() { return server.board(id); }
    QList<int> points()
    {
        QList<int> all;
        for (const auto& total : match().totalPoints())
            all.append(total->Points);
        return all;
    }

    /// A hand that can claim nothing, and one that waits for 41 and is worth little.
    const QString junk = "11 14 17 22 25 28 33 36 39 51 52 53 41",
                  waiting = "11 12 13 14 15 16 21 21 21 31 32 33 41";

    // The server must be declared before Ann, because she is signed up on it while the members are
    // initialized.
    SteppedServer server;
    User& ann = server.signUp("Ann");
    int id = 0;

private:
    /// By table and user.
    QHash<std::pair<int, int>, int> m_lastIds;
    QHash<int, QString> m_heard;
};

}
