/*
 * Joins a variant's table logic, given as the base class TableSide, to one row of rules and to the
 * mobile screen. createUI() asks for a QelGameView; when the navigator reports it, the
 * constructor's listener stores it and runs initUI(). The table is a shared instance that
 * createTableUI() borrows, and popups are opened and closed by notifications rather than held
 * here.
 */
#pragma once

#include "gamescreen/frame/qelgameview.h"
#include "models/requests/popuprequests.h"
#include "models/user/usersettingsmodel.h"
#include "settings/sound/audio.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "table/space/spacemobileflex.h"
#include "variants/rules/autopasschoices.h"
#include "variants/rules/variantrules.h"

namespace mj {

/// The top layer of a variant's controller on phones and tablets: it gets the game screen from the navigator,
/// takes the one table, and opens the waiting room and the results.
template <class TableSide, const VariantRules& Rules>
class MobileGameMediator : public TableSide
{
public:
    // addLeaves() reads the game type and the label from here, without creating a controller.
    static constexpr const VariantRules& RULES = Rules;
    static constexpr Name NAME = Rules.controller;

    explicit MobileGameMediator(QObject* viewComponent = nullptr)
        : TableSide(Rules, viewComponent)
    {
        // VIEW_ADDED tells of other views too, hence the cast. The screen is stored before
        // initUI(), which already works on it, and this object's listeners are taken off first, so
        // that setting up again doesn't double them.
        this->on(MConst::NAVIGATION::VIEW_ADDED, [this](View* added) {
            auto* screen = qobject_cast<QelGameView*>(added);
            if (!screen) return;
            this->gui().unlisten(this);
            this->_qelGameGUI = screen;
            initUI();
            this->playSound(Audio::Sounds::Main::BALOON);
        });
    }

protected:
    void createUI() override
    {
        // The player's tile style decides here, not the variant: Hong Kong played with Japanese
        // tiles gets the Japanese geometry. It is set before the screen is asked for.
        const bool isJapanese = this->userSettings().tileStyle() == Enum::TileStyle::JAPANESE;
        TileZ::geometryType =
            isJapanese ? TileGeometryType::MOBILE_JAPANESE : TileGeometryType::MOBILE_CLASSIC;
        Notifier::notify(MConst::NAVIGATION::ADD_VIEW, viewFactory<QelGameView>());
    }
    void initUI() override
    {
        TableSide::initUI();
        // The options go in before the saved choice, which is one of them.
        this->gui().setAutoPassOptions(autoPassChoices(Rules.gameType));
        this->gui().setAutoPassOption(this->joinedGame().AutoPassMode());
    }
    void createTableUI() override
    {
        this->setWallLength();
        // The table must be in place before initTableUI(), which sets the wall's surplus on it. It
        // is the shared instance, so this class doesn't own it.
        this->gameTable = &SpaceMobileFlex::getInstance();
        this->initTableUI();
    }

    void addJoiningGamePopup() override
    {
        Notifier::notify(NotifConst::COMMAND::SHOW_POPUP_BY_NAME, {.viewComponent = this->_qelGameGUI},
                         PopupsMobile::WAITING_GAME_MOBILE);
    }
    void removeJoiningGamePopup() override
    {
        Notifier::notify(NotifConst::COMMAND::REMOVE_POPUP_BY_NAME, {}, PopupsMobile::WAITING_GAME_MOBILE);
    }
    void addJoiningGameTournamentPopup() override { addJoiningGamePopup(); }
    void removeJoiningGameTournamentPopup() override { removeJoiningGamePopup(); }
    void openEndGamePopup(const std::shared_ptr<GameDataLVO>& gameData,
                          const std::shared_ptr<DealSnapshotModel>& dealSnapshot) override
    {
        Notifier::notify(NotifConst::COMMAND::SHOW_END_GAME_POPUP,
                         {gameData, dealSnapshot, this->_qelGameGUI, this->gameTable});
    }

    void destroy() override
    {
        this->playSound(Audio::Sounds::Main::BALOON);
        TableSide::destroy();
    }
};

}
