#pragma once

#include "models/game/jackpotinfostoremodel.h"
#include "session/baseproxy.h"
#include "session/calls.h"

namespace mj {

class UserProxy;

/// The jackpots: who plays for them, who won lately. The kept lists are null until an answer brings them.
class JackpotProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.JackpotProxy"};

    explicit JackpotProxy(const QString& name = NAME);
    void onDropped() override;

    const ModelList<RecentWinnerModel>& recentWinners() const { return m_recentWinners; }
    const ModelList<ParticipantModel>& participants() const { return m_participants; }
    /// One for each tier.
    const ModelList<JackpotInfoModel>& jackPotInfo() const { return m_jackPotInfo; }
    UserProxy& userProxy() const;

    void getRecentWinners();
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void getParticipants(int gameTypeId, int tierId);
    void getJackpotInfo();
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void getJackpotInfoFull(int gameTypeId, int tierId);
    /// These two keep nothing: the model travels with the notification.
    void getJackpotBasicInfo(int gameTypeId, int tierId);
    void getJackpotBasicInfoFull(int gameTypeId, int tierId);

private:
    ModelList<RecentWinnerModel> m_recentWinners;
    ModelList<ParticipantModel> m_participants;
    ModelList<JackpotInfoModel> m_jackPotInfo;
    mutable std::shared_ptr<UserProxy> m_userProxy;
};

}
