#pragma once

#include "remote/fieldtype.h"

namespace mj::server {

struct World;
struct User;

/// The signed-in user behind a call.
struct Caller {
    World& world;
    User& user;
};

/// What clients can call: functions by service and method. The parameters of a function are the arguments of
/// the call. One that takes a Caller first needs a session key first; one that takes the World needs none:
///
///     methods.add("Game.Join", [](Caller& me, int roomId, int gameId) { return me.world... });
///     methods.add("Echo.ClientVersion", [](World&) { return QString("2.4.7"); });
class Methods
{
public:
    template <class Function>
    void add(const char* name, Function function)
    {
        addTyped(name, std::function(std::move(function)));
    }
    /// Methods that answer with nothing. For signed-in users; count is that of the arguments after the
    /// session key.
    void addEmpty(const char* name, int count);

    QStringList names() const { return m_methods.keys(); }
    /// Throws a Refusal when the server says no, another Failure when there is no such method.
    QVariant call(World& world, const QString& name, const QVariantList& arguments) const;

private:
    using Method = std::function<QVariant(World&, const QVariantList&)>;

    /// A wrong number of arguments means an unknown method.
    static QString key(const QString& name, qsizetype count) { return name + '/' + QString::number(count); }
    static Caller callerOf(World& world, const QVariant& sessionKey);

    template <class Who, class Result, class... Arguments>
    void addTyped(const char* name, std::function<Result(Who&, Arguments...)> function)
    {
        static constexpr bool needsSession = std::is_same_v<Who, Caller>;
        m_methods.insert(key(name, sizeof...(Arguments) + needsSession),
                         [function](World& world, const QVariantList& arguments) {
                             const auto call = [&](Who& who) {
                                 return apply(function, who, arguments.mid(needsSession),
                                              std::index_sequence_for<Arguments...>());
                             };
                             if constexpr (needsSession) {
                                 Caller caller = callerOf(world, arguments.first());
                                 return call(caller);
                             } else {
                                 return call(world);
                             }
                         });
    }
    template <class Who, class Result, class... Arguments, size_t... Index>
    static QVariant apply(const std::function<Result(Who&, Arguments...)>& function, Who& who,
                          [[maybe_unused]] const QVariantList& arguments, std::index_sequence<Index...>)
    {
        if constexpr (std::is_void_v<Result>) {
            function(who, wire::Convert<std::decay_t<Arguments>>::from(arguments[Index])...);
            return {};
        } else {
            return wire::Convert<Result>::to(
                function(who, wire::Convert<std::decay_t<Arguments>>::from(arguments[Index])...));
        }
    }

    QHash<QString, Method> m_methods;
};

}
