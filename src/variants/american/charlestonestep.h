#pragma once

#include <QString>

namespace mj {

/// One pass or question of the Charleston.
struct CharlestoneStep {
    enum class Kind { Pass, BlindPass, LastPass, AskSecond, AskCount };

    /// One of Enum::DealState, and the type of the message that opens the step.
    int state;
    int messageType;
    Kind kind;
    /// The end of its texts' keys.
    const char* text;
    /// Where the arrows point; a question has none.
    const char* direction = nullptr;

    /// Both are null for what is no step.
    static const CharlestoneStep* ofState(int state);
    static const CharlestoneStep* ofMessage(int type);

    bool isQuestion() const { return !direction; }

    /// What the control popup shows; the types are those of ITableView::showCharlestone().
    struct Prompt {
        int type = 0;
        QString text;
        bool hasPutButton = false;
    };
    /// For a player who has chosen and passed so many tiles, of lastCount in the last pass.
    Prompt prompt(int chosen, int passed, int lastCount) const;
    Prompt spectatorsPrompt() const;
};

}
