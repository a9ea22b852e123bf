/*
 * Keeps asynchronous commands alive in s_running from run() until they complete, are abandoned or
 * let go. A sequence instead lives in the callback of its current sub-command, which starts the
 * next one.
 */
#include "bus/command.h"

#include "base/log.h"

#include <algorithm>

namespace mj {

std::vector<std::shared_ptr<AsyncCommand>> AsyncCommand::s_running;

void AsyncCommand::run(const std::shared_ptr<Notification>& notification, std::function<void()> done)
{
    m_notification = notification;
    m_done = std::move(done);
    s_running.push_back(shared_from_this());
    if (!guarded(metaObject()->className(), "execute()", [&] { execute(*notification); })) abandon();
}

void AsyncCommand::complete()
{
    // Leaving s_running may release the last reference, so this one keeps the object until the
    // end.
    const auto self = shared_from_this();
    // Taken out first, so a second complete() cannot call it again.
    const auto done = std::exchange(m_done, {});
    letGo();
    if (done) done();
}

void AsyncCommand::abandon()
{
    const auto self = shared_from_this();
    letGo();
    m_done = {};
}

void AsyncCommand::letGo()
{
    std::erase(s_running, shared_from_this());
}

void AsyncCommand::abandonAll()
{
    const auto running = std::exchange(s_running, {});
    // Clearing the callback also releases a sequence that waits in it.
    for (const auto& command : running)
        command->m_done = {};
}

void CommandSequence::execute(Notification&)
{
    // From here on the running sub-command holds the sequence, so it ends with it.
    letGo();
    next();
}

void CommandSequence::next()
{
    if (m_next >= m_commands.size()) return complete();
    const auto command = m_commands[m_next++]();
    command->run(notification(),
                 [self = std::static_pointer_cast<CommandSequence>(shared_from_this())] { self->next(); });
}

}
