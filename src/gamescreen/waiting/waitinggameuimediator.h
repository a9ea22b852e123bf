#pragma once

#include "gamescreen/waiting/waitinggame.h"
#include "play/waiting/waitinggametournamentbasemediator.h"

namespace mj {

/// Shows the waiting room as a panel over the game screen and answers its buttons.
class WaitingGameUIMediator : public WaitingGameTournamentBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.WaitingGameUIMediator"};

protected:
    WaitingGameUIMediator(View* viewComponent, const QString& name);

    void createGui() override;
    void removeGui() override;
    void showJoinAsSpectator() override { _gui->setShowJoinAsSpectatorConfirmation(true); }
    void removeJoinAsSpectator() override { _gui->setShowJoinAsSpectatorConfirmation(false); }
    void displayTakePlaceButton(bool on) override { _gui->setTakePlaceButtonEnabled(on); }
    void displayStartButton(bool on) override { _gui->setStartButtonEnabled(on); }
    void displayRequestButton(bool on) override { _gui->setBtnRequestEnabled(on); }
    void displayGameUsers(const QList<GameUserPtr>& users) override { _gui->displayJoinedUsers(users); }
    void displayGameInfo(const std::shared_ptr<OnlineGameModel>& table) override
    {
        _gui->setGameModel(table);
    }

    bool isReading() const override { return _gui->hasTipsToRead(); }
    void requestInfoTour() override;
    void onTourGamesListRecieved(const std::shared_ptr<TGamesInfoStoreDTO>& info) override;
    void onTourSettingsRecieved() override;
    void enterGame() override;

private:
    void saveRecentContacts();

    /// Lives as long as the mediator, which may be in the middle of its work when the game controller drops
    /// it.
    const std::shared_ptr<WaitingGame> _gui = makeView<WaitingGame>();
};

}
