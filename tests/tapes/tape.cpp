/*
 * Turns the text of a recorded game into a Tape, line by line. Blank lines and those that start
 * with # are skipped; any other has to be a table, a message or an expectation, or a Failure with
 * its line number is thrown. Messages and expectations go into one list in the order of the file,
 * since an expectation holds for the table as the messages before it leave it.
 */
#include "tapes/tape.h"

#include "base/failure.h"

#include <QFile>

namespace mj {

Tape Tape::read(const QString& name)
{
    QFile file(name);
    if (!file.open(QIODevice::ReadOnly | QIODevice::Text)) throw Failure("0: cannot be read");
    Tape tape;
    // Skipped lines are counted too, so an item's line is that of the file and grows from item to
    // item.
    for (int line = 1; !file.atEnd(); ++line) {
        const QString text = QString::fromUtf8(file.readLine()).trimmed();
        if (text.isEmpty() || text.startsWith('#')) continue;
        const QStringList words = text.split(' ', Qt::SkipEmptyParts);
        const auto number = [line](const QString& word) {
            bool isNumber = false;
            const int value = word.toInt(&isNumber);
            if (!isNumber) throw Failure(QString("%1: '%2' is no number").arg(line).arg(word));
            return value;
        };
        if (words[0] == "table") {
            for (const QString& word : words.mid(1)) {
                const QString key = word.section('=', 0, 0);
                (key == "type" ? tape.gameType
                 : key == "me" ? tape.me
                               : tape.seats[key]) = number(word.section('=', 1));
            }
        } else if (words[0] == "m") {
            const QString message = words.size() > 3 ? text.section(' ', 3) : QString("");
            tape.items.append({line, number(words.value(1)), number(words.value(2)), message, {}, {}});
        } else if (words[0] == "expect" && words.size() >= 3) {
            const bool isWall = words[1] == "wall";
            // The wall has no user, so its zone and numbers stand one word earlier than in "expect
            // 101 hand 11 12".
            Item item{line, isWall ? 0 : number(words[1]), 0, {}, words[isWall ? 1 : 2], {}};
            for (const QString& word : words.mid(isWall ? 2 : 3))
                item.numbers << number(word);
            tape.items << item;
        } else {
            throw Failure(QString("%1: no item of a tape").arg(line));
        }
    }
    if (tape.seats.isEmpty() || tape.items.isEmpty()) throw Failure("0: no table, or no game");
    return tape;
}

}
