/*
 * Finds the function for a call by its name and number of arguments, and the user behind a session
 * key.
 */
#include "localserver/methods.h"

#include "localserver/refusal.h"
#include "localserver/world.h"

namespace mj::server {

void Methods::addEmpty(const char* name, int count)
{
    // One more for the session key: a count of 2 answers calls with three arguments. The key is
    // looked up although the answer is empty.
    m_methods.insert(key(name, count + 1), [](World& world, const QVariantList& arguments) {
        callerOf(world, arguments.first());
        return QVariant();
    });
}

QVariant Methods::call(World& world, const QString& name, const QVariantList& arguments) const
{
    const auto method = m_methods.constFind(key(name, arguments.size()));
    if (method == m_methods.constEnd())
        throw Failure(QString("There is no %1 with %2 arguments").arg(name).arg(arguments.size()));
    return (*method)(world, arguments);
}

Caller Methods::callerOf(World& world, const QVariant& sessionKey)
{
    QString sent = sessionKey.toString();
    // So a client moves for the second hand of a game for two.
    if (sent.startsWith('-')) sent.remove(0, 1);
    return {world, world.users.ofSession(sent)};
}

}
