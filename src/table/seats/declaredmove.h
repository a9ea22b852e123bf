#pragma once

#include <QString>

namespace mj {

/// How a declared move is called out on the table.
struct DeclaredMove {
    /// Null for moves that nobody calls out.
    QString text;
    /// 0xRRGGBB
    unsigned color;

    struct Rules {
        bool japaneseRules = false;
        /// The words of the Japanese game, written in Japanese.
        bool japaneseLang = false;
        bool american = false;
    };
    static DeclaredMove of(const QString& moveType, const Rules& rules);
};

}
