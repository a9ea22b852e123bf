#pragma once

#include <QMap>
#include <QStringList>

namespace mj {

/// A recorded game as one player's client gets it, with the table that is expected along the way:
///
///     table type=40 me=101 e=101 s=102 w=103 n=104
///     m USER CODE TEXT
///     expect USER hand|melds|discards TILES
///     expect wall N
struct Tape {
    struct Item {
        int line = 0;
        int user = 0;
        /// A message has a code and a text; an expectation has a zone and its numbers.
        int code = 0;
        QString text;
        QString zone;
        QList<int> numbers;

        bool isMessage() const { return zone.isEmpty(); }
    };

    /// Throws a Failure that names the line.
    static Tape read(const QString& file);

    int gameType = 0;
    int me = 0;
    /// The users by their winds at the start.
    QMap<QString, int> seats;
    QList<Item> items;
};

}
