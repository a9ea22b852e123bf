/*
 * Works out from a table's record the tier of its entry fee, who sits at it, and whether the user
 * may join or watch. The record keeps the four seats in separate fields; seats() gathers them into
 * one array, which both playersCount() and playersList() go through. A new state is written to the
 * record first, then the join and watch flags are derived from it, and only then is the state
 * itself told.
 */
#include "models/game/onlinegamemodel.h"

#include "settings/config/partnersettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"

#include <algorithm>
#include <limits>

namespace mj {

namespace {

int tierOf(double entryFee)
{
    struct Tier {
        double from, to;
        int id;
    };
    // Both bounds count, and a fee in a gap between two ranges has no tier: 5 gives BRONZE, 6
    // gives 0, 7.5 gives SILVER. The last range is open upwards.
    static constexpr Tier tiers[] = {
        {0.1, 1, Enum::EntryFeeLevel::COPPER},
        {2, 5, Enum::EntryFeeLevel::BRONZE},
        {7.5, 20, Enum::EntryFeeLevel::SILVER},
        {25, 50, Enum::EntryFeeLevel::GOLD},
        {75, std::numeric_limits<double>::infinity(), Enum::EntryFeeLevel::PLATINUM},
    };
    for (const Tier& tier : tiers)
        if (entryFee >= tier.from && entryFee <= tier.to) return tier.id;
    return 0;
}

}

OnlineGameModel::OnlineGameModel(std::shared_ptr<OnlineGameDTO> dto)
    : Model(std::move(dto))
{
    // Without a record both flags stay false and the tier stays 0.
    if (!m_dto) return;
    updateJoinWatchStatus();
    m_tier = tierOf(m_dto->EntryFee);
}

void OnlineGameModel::setStateID(int state)
{
    const int before = stateID();
    if (state == before) return;
    if (m_dto) m_dto->set(m_dto->StateId, state, "StateId");
    // Has to follow the write to the record, since it reads the state back through stateID().
    updateJoinWatchStatus();
    if (m_dto) tell("stateID", before, state);
}

void OnlineGameModel::updateJoinWatchStatus()
{
    namespace State = States::Game;
    const int state = stateID();
    // From COMPLETED on, the flags keep the values they had.
    if (state >= State::COMPLETED) return;

    const bool canJoin = PartnerSettings::SETTINGS.hasJoinButton;
    const bool isOpen = state == State::EMPTY || state == State::READYTOSTART;
    if (isMyGame()) {
        // Given a join button, the user can return to his own game in each state below COMPLETED;
        // only a game of type AS must be open or PLAYING.
        const bool isForTwo = gameTypeId() == Enum::GameType::AS;
        setFlags(canJoin && (!isForTwo || isOpen || state == State::PLAYING), false);
    } else if (isOpen || state == State::WAITING) {
        // A hidden bot's seat counts as free here, because playersCount() leaves it out.
        setFlags(canJoin && playersCount() < type().places, false);
    } else if (State::isPlayed(state)) {
        setFlags(false, spectators());
    }
}

void OnlineGameModel::setFlags(bool join, bool watch)
{
    // Both are set before either is told: whoever hears of one may read the other.
    const bool couldJoin = std::exchange(m_isJoin, join);
    const bool couldWatch = std::exchange(m_isWatch, watch);
    if (couldJoin != join) tell("isJoin", couldJoin, join);
    if (couldWatch != watch) tell("isWatch", couldWatch, watch);
}

std::array<OnlineGameModel::Seat, 4> OnlineGameModel::seats() const
{
    return {{{eastID(), eastIsHiddenBot(), eastName(), eastBelt()},
             {southID(), southIsHiddenBot(), southName(), southBelt()},
             {westID(), westIsHiddenBot(), westName(), westBelt()},
             {northID(), northIsHiddenBot(), northName(), northBelt()}}};
}

int OnlineGameModel::playersCount() const
{
    const auto all = seats();
    return int(std::count_if(all.begin(), all.end(),
                             [](const Seat& seat) { return seat.id > 0 && !seat.isHiddenBot; }));
}

QList<std::shared_ptr<GameUserInfoModel>> OnlineGameModel::playersList() const
{
    QList<std::shared_ptr<GameUserInfoModel>> players;
    for (const Seat& seat : seats()) {
        // Only 0 marks an empty seat; negative ids stay in this list, though playersCount()
        // doesn't count them.
        if (seat.id == 0) continue;
        const auto user = std::make_shared<GameUserInfoDTO>();
        user->UserId = seat.id;
        user->Name = seat.name;
        user->Belt = seat.belt;
        user->IsHiddenBot = seat.isHiddenBot;
        players.append(std::make_shared<GameUserInfoModel>(user));
    }
    return players;
}

QList<std::shared_ptr<GameUserInfoModel>> OnlineGameModel::playersNonBotsList() const
{
    // The models are made anew for each call, so neither the removal nor the new state touches the
    // table.
    auto players = playersList();
    players.removeIf([](const auto& player) { return player->isHiddenBot(); });
    for (const auto& player : players)
        player->setStateId(Enum::GameUserStatus::PLAYER);
    return players;
}

QString OnlineGameModel::toString() const
{
    const std::pair<const char*, QVariant> parts[] = {
        {"[OnlineGameModel]: ", name()},
        {", type=", gameTypeId()},
        {", game=", gameID()},
        {", tour=", tourId()},
        {", state=", stateID()},
        {", isMoney=", isMoney()},
        {", entry=", entryFee()},
        {", prize", prizeFund()},
        {", isActive", isActive()},
        {", isMyGame", isMyGame()},
        {", playersCount", playersCount()},
        {", minBelt", minBelt()},
    };
    QString text;
    for (const auto& [label, value] : parts)
        text += label + StringUtil::text(value);
    return text;
}

}
