/*
 * Wraps a table's record and adds what has to be worked out from it. Most properties read the
 * record at the moment of the call, so they follow it without a copy that could go stale, and fall
 * back to a default when there is no record. The join flag, the watch flag and the tier are held
 * by the model instead: all three are computed at construction, and setStateID() renews the two
 * flags.
 */
#pragma once

#include "models/game/gameuserinfomodel.h"
#include "remote/records/onlinegamedto.h"
#include "settings/vocabulary/gametypes.h"

#include <array>

namespace mj {

/// A table as lobby, waiting room and game see it, and whether the user may join or watch it.
class OnlineGameModel : public Model<OnlineGameDTO>
{
    Q_OBJECT
    QML_ELEMENT
    READS(int, roomID, RoomId)
    EDITS(int, gameID, setGameID, GameId)
    READS(QString, name, Name)
    Q_PROPERTY(int stateID READ stateID WRITE setStateID NOTIFY changed)
    READS(int, ownerID, OwnerId)
    READS(QString, ownerName, OwnerName)
    READS(int, eastID, EastId)
    READS(QString, eastName, EastName)
    READS(int, eastGender, EastGender)
    READS(int, eastBelt, EastBelt)
    READS(bool, eastIsHiddenBot, EastIsHiddenBot)
    READS(int, southID, SouthId)
    READS(QString, southName, SouthName)
    READS(int, southGender, SouthGender)
    READS(int, southBelt, SouthBelt)
    READS(bool, southIsHiddenBot, SouthIsHiddenBot)
    READS(int, westID, WestId)
    READS(QString, westName, WestName)
    READS(int, westGender, WestGender)
    READS(int, westBelt, WestBelt)
    READS(bool, westIsHiddenBot, WestIsHiddenBot)
    READS(int, northID, NorthId)
    READS(QString, northName, NorthName)
    READS(int, northGender, NorthGender)
    READS(int, northBelt, NorthBelt)
    READS(bool, northIsHiddenBot, NorthIsHiddenBot)
    READS(QString, description, Description)
    READS(bool, hostSeat, HostSeat)
    READS(bool, forFriends, ForFriends)
    READS(bool, spectators, Spectators)
    READS(int, timeLimit, TimeLimit)
    READS(int, roundsCount, RoundsCount)
    READS(bool, isRated, IsRated)
    READS(bool, flowers, Flowers)
    READS(int, minBelt, MinBelt)
    READS(QString, thrownDice, ThrownDice)
    READS(int, playerChatID, PlayerChatId)
    READS(int, specsChatID, SpecsChatId)
    READS(bool, isMoney, IsMoney)
    READS(double, entryFee, EntryFee)
    READS(double, prizeFund, PrizeFund)
    READS(int, declarePoints, DeclarePoints)
    READS(bool, showWinHandOnly, ShowWinHandOnly)
    READS(bool, showGameHelper, ShowGameHelper)
    READS(int, gameTypeId, GameTypeId)
    READS(int, playTimeSec, PlayTimeSec)
    READS(bool, waitForReconnect, WaitForReconnect)
    READS(bool, enableAutoPass, EnableAutoPass)
    READS(int, practiceLevel, PracticeLevel)
    Q_PROPERTY(bool isPractice READ isPractice NOTIFY changed)
    EDITS(int, tourId, setTourId, TourId)
    Q_PROPERTY(int playersCount READ playersCount NOTIFY changed)
    READS(bool, isActive, IsActive)
    Q_PROPERTY(int tierId READ tierId CONSTANT)
    READS(bool, isMyGame, IsMyGame)
    READS(int, LastPeak, LastPeak)
    READS(int, TourRound, TourRound)
    READS(int, PtnId, PtnId)
    READS(QString, ExcludedPtnId, ExcludedPtnId, "")
    READS(int, StateDescriptionId, StateDescriptionId)
    READS(int, SecondsBeforeFirstMove, SecondsBeforeFirstMove)
    READS(int, ReplayReserveSeatTimeout, ReplayReserveSeatTimeout)
    READS(bool, IsReplay, IsReplay)
    READS(int, ReplayGameId, ReplayGameId)
    READS(int, AutoPassMode, AutoPassMode)
    READS(int, TransparencyMode, TransparencyMode)
    Q_PROPERTY(uint maxPlayers READ maxPlayers NOTIFY changed)
    HOLDS(bool, isJoin, setIsJoin)
    HOLDS(bool, isWatch, setIsWatch)

public:
    // Shares the record rather than copying it, so a change made to the record elsewhere shows in
    // the getters at once, but not in isJoin, isWatch and tierId.
    explicit OnlineGameModel(std::shared_ptr<OnlineGameDTO> dto = nullptr);

    int stateID() const { return m_dto ? m_dto->StateId : 0; }
    /// Also finds out anew whether the table can be joined or watched.
    void setStateID(int state);
    // Call this after the record's seats, owner mark or spectator setting have changed by another
    // way than setStateID(); nothing else here renews the flags. A state that none of its cases
    // covers leaves them as they are.
    void updateJoinWatchStatus();

    // Level 0, which is also the value without a record, means no practice.
    bool isPractice() const { return practiceLevel() > 0; }
    /// Hidden bots don't count.
    int playersCount() const;
    GameTypeInfo type() const { return GameTypeInfo::of(gameTypeId()); }
    // Comes from the game type and not from who sits there; the check for a free place uses the
    // type's places instead.
    uint maxPlayers() const { return type().seats; }
    /// The tier of the entry fee, one of Enum::EntryFeeLevel; 0 for none.
    int tierId() const { return m_tier; }

    /// Who sits at the table, from East on: id, name and belt only.
    QList<std::shared_ptr<GameUserInfoModel>> playersList() const;
    // Like playersList(), but without hidden bots and with each state set to PLAYER. It goes by
    // the bot mark alone, not by the sign of the id.
    QList<std::shared_ptr<GameUserInfoModel>> playersNonBotsList() const;

    QString toString() const;

private:
    // One seat's fields side by side, so that the four can be looped over. An id of 0 means that
    // nobody sits there.
    struct Seat {
        int id;
        bool isHiddenBot;
        QString name;
        int belt;
    };
    // In the order East, South, West, North, which playersList() passes on to its callers.
    std::array<Seat, 4> seats() const;
    // Stores both flags and tells only those that have changed.
    void setFlags(bool join, bool watch);

    // Set once in the constructor, as the CONSTANT property demands.
    int m_tier = 0;
};

}
