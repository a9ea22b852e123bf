#pragma once

#include "settings/stores/aspdata.h"
#include "settings/stores/setting.h"

#include <limits>
#include <optional>

namespace mj::stores {

/// What the player has set on this device for the client, the table and the game.
class Game
{
    static constexpr Name settings{u"qf.settings"};
    static constexpr Name archive{u"qf.archive"};
    static constexpr Name table{u"qf.table"};
    static constexpr Name game{u"qf.game"};
    static constexpr double unset = std::numeric_limits<double>::quiet_NaN();

    static int readLastUsedLangId(LocalStore& store, const QString& key);
    static bool readTileTextureMipmap(LocalStore& store, const QString& key);
    static QString readTablePosition(LocalStore& store, const QString& key);
    static QString acceptTablePosition(const QString& value);
    static QString readViewState(LocalStore& store, const QString& key);
    static QString acceptViewState(const QString& value);
    static int readTableTexture(LocalStore& store, const QString& key);
    static int acceptTableTexture(const int& value);
    static bool readGameChatOn(LocalStore& store, const QString& key);
    static bool readTilePlacementTop(LocalStore& store, const QString& key);

public:
    /// None when no such record is stored.
    static std::optional<ASPData> autoSeatPreferences();
    static void setAutoSeatPreferences(const ASPData& preferences);

    Setting<bool> createGameRestrictions{settings, u"createGameRestrictions", true};
    Setting<int> lastUsedLangId{settings, u"lastUsedLangId", &Game::readLastUsedLangId};
    /// The first one that the server has taken: a phone's address is another one in each network. Never log
    /// it.
    Setting<QString> guestIdentity{settings, u"guestIdentity", u"", OnRead::GiveDefault};

    Setting<bool> overviewMode{archive, u"overviewMode", true};

    Setting<bool> vibrationEnabled{table, u"vibrationEnabled", true};
    Setting<bool> shadowsEnabled{table, u"shadowsEnabled", true};
    Setting<bool> disableAnimation{table, u"disableAnimation", false};
    Setting<bool> enableWinnerHandAnimation{table, u"enableWinnerHandAnimation", false};
    Setting<bool> tileImageSmooth{table, u"tileImageSmooth", true};
    Setting<bool> tileTextureSmooth{table, u"tileTextureSmooth", true};
    /// Reads false whatever is stored, so that a true left by an older version has no effect.
    Setting<bool> tileTextureMipmap{table, u"tileTextureMipmap", &Game::readTileTextureMipmap};
    /// "tablePosition.CUSTOM", "tablePosition.X0", "tablePosition.X1" or "tablePosition.X2".
    Setting<QString> tablePosition{table, u"tablePosition", &Game::readTablePosition,
                                   &Game::acceptTablePosition};
    Setting<bool> useCustomSettings{table, u"useCustomSettings", false, OnRead::GiveDefault};
    /// The camera of the custom position; each is NaN until it is set.
    Setting<double> panAngle{table, u"panAngle", unset, OnRead::GiveDefault};
    Setting<double> tiltAngle{table, u"tiltAngle", unset, OnRead::GiveDefault};
    Setting<double> distance{table, u"distance", unset, OnRead::GiveDefault};
    Setting<QString> moveBarPosition{table, u"moveBarPosition", u"right"};
    /// "expanded" or "collapsed".
    Setting<QString> viewState{table, u"viewState", &Game::readViewState, &Game::acceptViewState};
    /// 0, 10 or 20.
    Setting<int> tableTexture{table, u"tableTexture", &Game::readTableTexture, &Game::acceptTableTexture};
    Setting<bool> gameChatOn{table, u"gameChatOn", &Game::readGameChatOn};

    Setting<bool> dragNdropEnabled{game, u"dragNdropEnabled", false};
    Setting<bool> discardOnDoubleClick{game, u"discardOnDoubleClick", false};
    Setting<bool> dynamicActionMenu{game, u"dynamicActionMenu", true};
    Setting<bool> extentedTileOverTip{game, u"extentedTileOverTip", true};
    Setting<bool> tileMatching{game, u"tileMatching", true};
    /// Reads false whatever is stored: a write is kept, but the drawn tile never lies on top of the hand.
    Setting<bool> tilePlacementTop{game, u"tilePlacementTop", &Game::readTilePlacementTop};
    Setting<bool> randomDiscardsCommon{game, u"randomDiscardsCommon", true};
    Setting<bool> effTileTimer{game, u"effTileTimer", true};
    Setting<bool> timerWarning{game, u"timerWarning", true};
    Setting<int> lastGameJoinedMode{game, u"lastGameJoinedMode", 1};
    Setting<int> lastGameJoinedType{game, u"lastGameJoinedType", 10};
    /// LoginState::Played as a text.
    Setting<QString> playedAt{game, u"playedAt", u"", OnRead::GiveDefault};
    Setting<bool> LMenu_OpenMode{game, u"LMenu_OpenMode", false, OnRead::GiveDefault};
    Setting<bool> LMenu_GrayedOut{game, u"LMenu_GrayedOut", false, OnRead::GiveDefault};
    Setting<bool> RMenu_OpenMode{game, u"RMenu_OpenMode", false, OnRead::GiveDefault};
    Setting<bool> RMenu_GrayedOut{game, u"RMenu_GrayedOut", false, OnRead::GiveDefault};
    Setting<bool> hasSupports{game, u"hasSupports", true};
};

}
