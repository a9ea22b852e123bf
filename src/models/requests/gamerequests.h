#pragma once

#include "models/game/gamemessagemodel.h"

#include <optional>

namespace mj {

class OnlineGameModel;

/// Goes through the steps that look for a game that the player has left running.
struct GameInProgressRequest {
    /// What he wants to play if there is none.
    int gameTypeId = 0;
    /// Filled in by the first step.
    std::shared_ptr<OnlineGameModel> gameToReturn = {};
};

/// What the waiting room hands to the running game.
struct GameHandover {
    /// The messages that it has received and not played.
    ModelList<GameMessageModel> movesArray = {};
    std::optional<int> stateDescriptionId = {};
    std::optional<int> secondsBeforeFirstMove = {};
};

/// To which hand the table turns.
struct ViewHandRequest {
    /// A side letter.
    QString location;
    bool animateHand = false;
};

/// One tab of the games list.
struct GameTab {
    int gameTypeId = 0;
    int gameModeId = 0;
};

/// The official tournament to register for, or to withdraw from. Nothing happens unless both are given.
struct TourRegistration {
    std::optional<int> tourId = {};
    QString tourName = {};
};

}
