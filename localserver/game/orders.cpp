/*
 * Turns a text of orders into the fields that the games read. Each part between two & signs is
 * first tried as a part of a wall and otherwise as a setting, which takes effect at once. The wall
 * is queued after the last part, so a Failure on the way leaves the settings before it in force
 * but adds no wall.
 */
#include "localserver/game/orders.h"

#include "base/failure.h"

namespace mj::server {

namespace {

int numberIn(const QString& text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (!isNumber) throw Failure("This is no number: " + text);
    return number;
}

int windIn(const QString& text)
{
    for (int seat = East; seat < 4; ++seat)
        if (text == windLetter(seat)) return seat;
    throw Failure("This is no wind: " + text);
}

QStringList wordsIn(const QString& text)
{
    return text.split(' ', Qt::SkipEmptyParts);
}

/// Whether the name is a part of a wall.
bool stackWith(Stacking& wall, const QString& name, const QString& value)
{
    const QHash<QString, TileList*> parts{{"east", &wall.hands[0]},   {"south", &wall.hands[1]},
                                          {"west", &wall.hands[2]},   {"north", &wall.hands[3]},
                                          {"draws", &wall.draws},     {"replacements", &wall.replacements},
                                          {"dora", &wall.indicators}, {"ura", &wall.hiddenIndicators}};
    if (name == "length") {
        wall.length = numberIn(value);
        return true;
    }
    if (!parts.contains(name)) return false;
    // Tiles are added to what the part already has: naming east twice in one text makes a longer
    // hand, while a second length replaces the first.
    for (const QString& word : wordsIn(value))
        parts[name]->append(numberIn(word));
    return true;
}

}

void Orders::take(const QString& text)
{
    Stacking wall;
    bool hasWall = false;
    for (const QString& order : text.split('&', Qt::SkipEmptyParts)) {
        // Only the first = divides, so a value may contain more of them; without one the value is
        // empty.
        const QString name = order.section('=', 0, 0).trimmed(), value = order.section('=', 1).trimmed();
        if (stackWith(wall, name, value))
            hasWall = true;
        else
            take(name, value);
    }
    if (hasWall) walls.append(wall);
}

void Orders::take(const QString& name, const QString& value)
{
    const QHash<QString, double*> times{
        {"pace", &paceMs}, {"intro", &introMs}, {"pause", &pauseMs}, {"company", &companyMs}};
    const QStringList words = wordsIn(value);
    // A counter doesn't reach infinity, which is how "never" switches a wait off.
    if (times.contains(name)) {
        *times[name] = value == "never" ? qInf() : numberIn(value);
    } else if (name == "seed") {
        seed = quint32(numberIn(value));
    } else if (name == "crowd") {
        crowd = numberIn(value);
    } else if (name == "strange") {
        bool isSeed = false;
        const quint32 seed = value.toUInt(&isSeed);
        // Text that isn't a number is a list of habits, 0 leaves a null pointer, and another
        // number is a seed for the habits alone: the local seed hides the member.
        strange = !isSeed ? std::make_shared<Strange>(words)
                  : seed  ? std::make_shared<Strange>(seed)
                          : nullptr;
    } else if (name == "computers" && (value == "passive" || value == "keen")) {
        arePassive = value == "passive";
    } else if (name == "lobby" && (value == "still" || value == "alive")) {
        isLobbyStill = value == "still";
    } else if (name == "silent") {
        silent.clear();
        for (const QString& word : words)
            silent.insert(windIn(word));
    } else if (name == "move" && words.size() >= 2) {
        // A move without a tile gets 0: "s pung" queues pung with tile 0 for that wind.
        moves[size_t(windIn(words[0]))].append({words[1], numberIn(words.value(2, "0"))});
    } else if (name == "table") {
        for (const QString& field : value.split(',', Qt::SkipEmptyParts))
            tableFields.insert(field.section(':', 0, 0).trimmed(), field.section(':', 1));
    } else if (name == "announce") {
        announce(value);
    } else if (name == "seat") {
        seat = windLetter(windIn(value));
    } else {
        throw Failure(QString("There is no order %1=%2").arg(name, value));
    }
}

}
