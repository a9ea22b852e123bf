#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The table.
class GameService : public FluorineService
{
public:
    explicit GameService(Responder responder, SendLVOPtr context = {})
        : FluorineService(GameServer + "Game", std::move(responder), std::move(context))
    {
    }

    /// GameIndexDTO
    Operation<Key, int, Text, Text, bool, bool, bool, int, int, bool, bool, int, bool, double, int, bool,
              bool, int, bool, bool>
        create{this, "Create", Changes};
    Operation<Key, RoomId, GameId> getSettings{this, "GetSettings"}; // OnlineGameDTO
    /// The last arguments: whether the answer includes the table's settings, and the kind of request.
    Operation<Key, RoomId, GameId, bool, int> getGameState{this, "GetGameState", Urgent}; // GameStateDTO
    Operation<Key, RoomId, GameId> GetTotalPoints{this, "GetTotalPoints", Urgent}; // [GameUserPointsDTO]
    Operation<Key, RoomId, GameId> join{this, "Join", Changes};                    // OnlineGameDTO
    /// For who has a seat there already: it gives him no second one.
    Operation<Key, RoomId, GameId> rejoin{this, "Join", Urgent};
    Operation<Key, RoomId, GameId> watch{this, "Watch", Changes}; // OnlineGameDTO
    /// The side is "e", "n", "w" or "s".
    Operation<Key, RoomId, GameId, UserId, Text> ownerSeat{this, "OwnerSeat", Changes};
    Operation<Key, RoomId, GameId, Text> ownerDrop{this, "OwnerDrop", Changes};
    Operation<Key, RoomId, GameId> requestSeat{this, "RequestSeat", Changes};
    Operation<Key, RoomId, GameId> takeSeat{this, "TakeSeat", Changes}; // text: the seat
    Operation<Key, RoomId, GameId> start{this, "Start", Changes};
    Operation<Key, RoomId, GameId> playAgain{this, "Replay", Changes | Urgent}; // {RoomId, GameId}
    Operation<Key, RoomId, GameId> leave{this, "Leave", Changes | Urgent};
    /// The last arguments: the id of the last game message, the chat room, the id of its last message.
    Operation<Key, RoomId, GameId, int, int, int> gam{this, "Gam", Polls}; // GameMessagesDTO
    /// The move, the tile (0 for none) and the turn. A player's second hand sends "-" before the key.
    Operation<Key, RoomId, GameId, Text, int, int> makeMove{this, "MakeMove", Changes | Urgent};
    /// For one without a turn's number: if it came late, it would answer another question.
    Operation<Key, RoomId, GameId, Text, int, int> makeMoveNow{this, "MakeMove", Changes | Hasty};
    Operation<Key, RoomId, GameId, int> replaceFlowers{this, "ReplaceFlowers", Changes | Patient};
    Operation<Key, RoomId, GameId> gameSnapshot{this, "GameSnapshot", Urgent};      // GameSnapshotDTO
    Operation<Key, RoomId, GameId, int> dealSnapshot{this, "DealSnapshot", Urgent}; // DealSnapshotDTO
    Operation<Key, RoomId, GameId, Text> joinUser{this, "JoinUser", Changes};
    Operation<Key> requestAutoSeat{this, "RequestAutoSeat", Changes};
    Operation<Key, RoomId, GameId, int> changeAutoPassMode{this, "ChangeAutoPassMode", Changes | Urgent};
    Operation<Key, LanguageId> GetHelpTips{this, "GetHelpTips"}; // [HelpTipInfoDTO]
    Operation<Key, RoomId, GameId> ClosePausedGame{this, "ClosePausedGame", Changes};
};

}
