/*
 * Splits the text of a game message into fields, items and numbers: a bad number becomes 0, while
 * splitting a null text throws.
 */
#include "play/queue/messagetext.h"

#include "base/failure.h"
#include "base/mathutil.h"
#include "remote/foreign/foreigntext.h"

namespace mj::MessageText {

namespace {

QString present(const QString& text)
{
    if (text.isNull()) throw Failure("The game message has no text");
    return text;
}

}

double real(const QString& text)
{
    const double value = text.toDouble();
    return std::isfinite(value) ? value : 0;
}

int integer(const QString& text)
{
    return toInt(real(text));
}

QStringList fields(const QString& text)
{
    return present(text).split('|');
}

QStringList items(const QString& text)
{
    return present(text).split('^');
}

QList<int> tileIds(const QString& text)
{
    QList<int> ids;
    for (const QString& item : items(text))
        if (!item.isEmpty()) ids << integer(item);
    return ids;
}

Joined joined(const QString& text)
{
    QStringList rest = fields(text);
    Joined user{integer(rest.takeFirst()), {}, {}};
    // With "7|a|b|x" the status is "x" and the name "a|b"; with "7|a" the only field left is the
    // name.
    if (rest.size() > 1) user.status = rest.takeLast();
    user.userName = visible(foreignName(rest.join('|')));
    return user;
}

}
