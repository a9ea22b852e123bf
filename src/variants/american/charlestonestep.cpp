/*
 * Keeps the passes and questions of the Charleston in one constant table and words the prompt for
 * each. A step is found by deal state or by message type, and its kind then decides how the counts
 * of chosen and passed tiles shape the text, the popup type and the put button. The pointers
 * handed out lead into the table, so they stay valid and must not be deleted.
 */
#include "variants/american/charlestonestep.h"

#include "base/stringutil.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"

#include <algorithm>

namespace mj {

namespace {

namespace State = Enum::DealState;
namespace Type = MoveTypes::ID;
using Kind = CharlestoneStep::Kind;

// States and message types must each be unique, as a lookup returns the first match. A row without
// a direction is a question.
constexpr CharlestoneStep steps[] = {
    {State::CHARLESTONE_1_RIGHT, Type::CHARLESTONE_1_RIGHT, Kind::Pass, "ch1Right", "right"},
    {State::CHARLESTONE_1_OPPOSITE, Type::CHARLESTONE_1_OPPOSITE, Kind::Pass, "ch1Across", "opposite"},
    {State::CHARLESTONE_1_LEFT, Type::CHARLESTONE_1_LEFT, Kind::BlindPass, "ch1Left", "left"},
    {State::WAIT_FOR_CHARLESTONE_2, Type::CHARLESTONE_2_WAIT, Kind::AskSecond, "wait4ch2"},
    {State::CHARLESTONE_2_LEFT, Type::CHARLESTONE_2_LEFT, Kind::Pass, "ch2Left", "left"},
    {State::CHARLESTONE_2_OPPOSITE, Type::CHARLESTONE_2_OPPOSITE, Kind::Pass, "ch2Across", "opposite"},
    {State::CHARLESTONE_2_RIGHT, Type::CHARLESTONE_2_RIGHT, Kind::BlindPass, "ch2Right", "right"},
    {State::WAIT_FOR_CHARLESTONE_3, Type::CHARLESTONE_3_WAIT, Kind::AskCount, "wait4ch3"},
    {State::CHARLESTONE_3_OPPOSITE, Type::CHARLESTONE_3_OPPOSITE, Kind::LastPass, "ch3Across", "opposite"},
};

const CharlestoneStep* stepWith(int CharlestoneStep::* field, int value)
{
    const auto* found =
        std::find_if(std::begin(steps), std::end(steps), [&](const auto& s) { return s.*field == value; });
    return found == std::end(steps) ? nullptr : found;
}

QString textOf(const CharlestoneStep& step, const char* suffix = "")
{
    return Res::getValue(QString("Game.Message.Am.") + step.text + suffix);
}

}

const CharlestoneStep* CharlestoneStep::ofState(int state)
{
    return stepWith(&CharlestoneStep::state, state);
}

const CharlestoneStep* CharlestoneStep::ofMessage(int type)
{
    return stepWith(&CharlestoneStep::messageType, type);
}

CharlestoneStep::Prompt CharlestoneStep::prompt(int chosen, int passed, int lastCount) const
{
    const auto filled = [this](const QList<StringUtil::Pair>& counts) {
        return StringUtil::replace2(textOf(*this), counts);
    };
    const QString missing = QString::number(3 - passed - chosen);
    switch (kind) {
    case Kind::Pass:
        // Three chosen and none passed show the first line of the text, the ready line and the
        // button. Once three are passed, the first line stands alone.
        if (chosen + passed >= 3) {
            const QString task = textOf(*this).section('\n', 0, 0);
            const bool isReady = passed < 3;
            return {1, isReady ? task + '\n' + Res::getValue("Game.Message.Am.ready") : task, isReady};
        }
        return {1, filled({{"%%numOfTilesSelected%%", missing}})};
    case Kind::BlindPass:
        // The button is there even with nothing chosen, because the rest is passed blind: one
        // chosen tile leaves two for %%numOfBPTiles%%.
        return {1,
                filled({{"%%numOfTilesSelected%%", QString::number(chosen)}, {"%%numOfBPTiles%%", missing}}),
                passed < 3};
    case Kind::LastPass:
        if (!lastCount) return {0, textOf(*this, "_noTiles")};
        // In a last pass of two tiles the button appears when two are chosen, and goes once both
        // are passed.
        return {1, filled({{"%%numOfTiles%%", QString::number(lastCount - passed)}}),
                lastCount > passed && chosen + passed >= lastCount};
    case Kind::AskSecond:
        return {2, textOf(*this)};
    case Kind::AskCount:
        return {3, textOf(*this)};
    }
    return {};
}

CharlestoneStep::Prompt CharlestoneStep::spectatorsPrompt() const
{
    return {0, textOf(*this, "_sp")};
}

}
