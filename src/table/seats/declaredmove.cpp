/*
 * Turns the type of a move into the text and colour with which it is called out. A constant table
 * holds a row for each move that has a call; of() finds the row and returns either its Japanese
 * text as it stands or the text that Res has for one of its keys.
 */
#include "table/seats/declaredmove.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"

#include <algorithm>

namespace mj {

namespace {

namespace GAME = MoveTypes::GAME;
namespace COLOR = MoveTypes::COLOR;

// NOLINTNEXTLINE(clang-analyzer-optin.performance.Padding): in the order in which a row reads
struct Row {
    Name move;
    unsigned color;
    /// Keys of "Enum.GameMove.".
    const char* key;
    const char* japaneseKey;
    const char* american;
    // Null where there is no such text; the move then goes by its key under any rules.
    const char* inJapanese;
    /// Written in Japanese under any rules.
    bool alwaysJapanese = false;
};

constexpr Row kong(Name move)
{
    return {move, COLOR::KONG, "kong", "kan", "kong", "カン"};
}

constexpr Row rows[] = {
    {GAME::PASS, COLOR::PASS, "pass", "pass", "pass", "パス"},
    {GAME::CHOW, COLOR::CHOW, "chow", "chi", "chow", "チー"},
    {GAME::PUNG, COLOR::PUNG, "pung", "pon", "pung", "ポン"},
    kong(GAME::KONG),
    kong(GAME::KONG_SELF),
    kong(GAME::KONG_SELF_CONCEALED),
    kong(GAME::KONG_SELF_PROMOTED),
    {GAME::MAHJONG, COLOR::MAHJONG, "mahjong", "ron", "mahjong_am", "ロン"},
    {GAME::MAHJONG_SELF, COLOR::MAHJONG, "mahjong", "tsumo", "mahjong_am", "ツモ"},
    {GAME::READY, COLOR::READY, "ready", "ready", "ready", "立直", true},
    {GAME::USER_DECLARE_DRAW, COLOR::USER_DECLARE_DRAW, "draw", "draw", "draw", "九種九牌", true},
    {GAME::QIUNT, COLOR::QIUNT, "quint", "quint", "quint", nullptr},
    {GAME::SEXTET, COLOR::SEXTET, "sextet", "sextet", "sextet", nullptr},
};

}

DeclaredMove DeclaredMove::of(const QString& moveType, const Rules& rules)
{
    const auto row =
        std::find_if(std::begin(rows), std::end(rows), [&](const Row& row) { return row.move == moveType; });
    // PASS has a row of its own and so a text; an unknown move shares just its colour.
    if (row == std::end(rows)) return {{}, COLOR::PASS};
    // With japaneseLang but without japaneseRules, READY still gives 立直, while CHOW goes on to its
    // key.
    if (row->inJapanese && rules.japaneseLang && (rules.japaneseRules || row->alwaysJapanese))
        return {row->inJapanese, row->color};
    // Japanese rules win over american: MAHJONG_SELF uses "tsumo" with both set, "mahjong_am" with
    // american alone and "mahjong" with neither.
    const char* key = rules.japaneseRules ? row->japaneseKey : rules.american ? row->american : row->key;
    return {Res::getValue(QString("Enum.GameMove.") + key), row->color};
}

}
