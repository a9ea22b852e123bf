/*
 * Lets residents chat, come and go on two timers, and answers messages sent to them. Both timers
 * ask the orders at each tick whether the lobby is to be still, so the orders must outlive this
 * object.
 */
#include "localserver/regulars.h"

#include "base/scheduler.h"
#include "localserver/chats.h"
#include "localserver/game/orders.h"
#include "localserver/users.h"

namespace mj::server {

namespace {

constexpr const char* smallTalk[] = {
    "Good evening, everybody!",
    "Three deals in a row I waited for the same tile, and three times it lay in the dead wall.",
    "大家好！有人想打一圈吗？",
    "Всем привет! Кто сыграет партию?",
    "こんばんは。リーチ麻雀をしませんか？",
    "مساء الخير، من يريد أن يلعب؟",
    "안녕하세요, 한 판 하실래요?",
    "Quelqu’un pour une partie avant le dîner\u00a0?",
    "One more game, and then I really go to bed.",
};
constexpr const char* replies[] = {
    "Hello! Nice to hear from you.",
    "Gladly, as soon as I have finished my tea.",
    "The tiles have not been kind to me today.",
    "See you at the tables!",
};
constexpr int MostAway = 2;

}

Regulars::Regulars(Users& users, Chats& chats, const Orders& orders)
    : m_users(users)
    , m_chats(chats)
{
    Scheduler::every(this, TalkMs, [this, &orders] {
        if (!orders.isLobbyStill) talk();
    });
    Scheduler::every(this, ComeOrGoMs, [this, &orders] {
        if (!orders.isLobbyStill) comeOrGo();
    });
}

void Regulars::answer(const User& resident, const User& asker, const QString& message)
{
    // Invitations are declined at once, even by somebody who is away; other messages with this
    // separator get no answer.
    if (message.startsWith("sysInv#$#")) return m_chats.tell(resident, asker, "sysDec#$#");
    if (resident.isAway || resident.id() == Users::SystemId || message.contains("#$#")) return;
    // Both users are held by reference, so they must still exist when the delay is over.
    Scheduler::after(this, AnswerMs, [this, &resident, &asker] {
        m_chats.tell(resident, asker, replies[m_answered++ % std::size(replies)]);
    });
}

void Regulars::talk(int lines)
{
    QList<User*> present = m_users.residents().mid(0, Count);
    present.removeIf([](const User* user) { return user->isAway; });
    // One counter picks speaker and remark. With eight present and nine remarks, the pairs shift:
    // the ninth remark falls to the first speaker, the tenth line is the first remark from the
    // second. The remainder needs at least one person present.
    for (; lines > 0; --lines, ++m_said)
        m_chats.say(*present[qsizetype(m_said) % present.size()], Chats::Lobby,
                    smallTalk[m_said % std::size(smallTalk)]);
}

void Regulars::comeOrGo()
{
    QList<User*> away, idle;
    for (User* user : m_users.residents().mid(0, Count))
        if (user->isIdle()) (user->isAway ? away : idle).append(user);
    // While fewer than two idle residents are away, another leaves; otherwise one returns. From a
    // full lobby the number away thus runs 1, 2, 1, 2, as long as all stay idle.
    const QList<User*>& those = away.size() < MostAway && !idle.isEmpty() ? idle : away;
    if (those.isEmpty()) return;
    User& one = *those[m_chance.bounded(int(those.size()))];
    one.isAway = !one.isAway;
}

}
