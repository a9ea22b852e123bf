/*
 * Builds the auto-pass menu from the family of the game type: American, Japanese or neither.
 * Labels are looked up at each call, so a list that was handed out earlier keeps its old language.
 */
#include "variants/rules/autopasschoices.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/gametypes.h"

namespace mj {

QList<MenuOption> autoPassChoices(int gameType)
{
    using namespace Enum::AutoMoveOption;
    QList<MenuOption> choices;
    const auto add = [&](const char* label, int option, const char* icon) {
        choices.append({Res::getValue(label), option, icon});
    };
    const bool isAmerican = GameTypeInfo::of(gameType).isAmerican();
    const bool isJapanese = GameTypeInfo::of(gameType).isJapanese();
    add("UI.Basic.Default", DEFAULT, "rlm_default");
    if (!isAmerican)
        add(isJapanese ? "Game.AutoPass.IgnoreChi" : "Game.AutoPass.IgnoreChow", IGNORE_CHOW, "rlm_ichow");
    add(isJapanese ? "Game.AutoPass.IgnorePon" : "Game.AutoPass.IgnorePung", IGNORE_PUNG, "rlm_ipung");
    // An American player thus gets default, pung, kong, joker and pass all; others get default,
    // chow, pung and pass all.
    if (isAmerican) {
        add("Game.AutoPass.IgnoreKong", IGNORE_KONG, "rlm_ikong");
        add("Game.AutoPass.IgnoreJoker", IGNORE_JOKER, "rlm_ijoker");
    }
    add("Game.AutoPass.PassAll", CONCEALED_HAND, "rlm_passall");
    return choices;
}

}
