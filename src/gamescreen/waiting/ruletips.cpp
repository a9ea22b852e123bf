/*
 * Picks the rule tips for a game type and lays them over the waiting room after a short delay.
 * plan() starts the timer, show() opens the overlay, and end() undoes whichever of the two is
 * current. The overlay's answer comes back as an action: one kind only shows a hint, any other
 * closes the tips and tells the room that they are read. Whether a game type still wants tips is
 * kept in the settings.
 */
#include "gamescreen/waiting/ruletips.h"

#include "base/stringutil.h"
#include "controls/popups/bubbletip.h"
#include "controls/screens/helpoverlay.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/gametypes.h"

namespace mj {

namespace {

constexpr int TipsDelayMs = 2000;
constexpr int ResetToastMs = 10000;

QString ruleText(const QString& name)
{
    return Res::getValue("Lobby.HOverlays.GameRules." + name);
}

// The name leads to the text: "MP" takes it from "Lobby.HOverlays.GameRules.MP_msg". The title
// comes ready made, since its key does not always follow the name.
QVariantMap tip(const QString& icon, const QString& title, const QString& name, const QString& full = {})
{
    return {{"icon", "assets.dpi640." + icon},
            {"title", title},
            {"descr", ruleText(name + "_msg")},
            {"descrFull", full}};
}

void tellHowToReset()
{
    BubbleTip::show(
        StringUtil::replace2(
            ruleText("reset_msg"),
            {{"%%tab_name%%", Res::getValue("Lobby.InfoTabs.MyAcc.Settings.GeneralSettings")},
             {"%%setting_name%%", Res::getValue("Lobby.MyAccount.SettingsPage.ResetHelpOverlays")}}),
        ResetToastMs);
}

}

QVariantList RuleTips::of(int gameTypeId)
{
    using namespace Enum::GameType;
    const QVariantMap falseMahjong = tip("falseMahjong", ruleText("FM_title"), "FM");
    switch (gameTypeId) {
    case HK:
    case TW:
        return {tip("points", ruleText("MP_titile"), "MP"), falseMahjong};
    case CO:
        return {falseMahjong, tip("flower", ruleText("Flowers_titile"), "Flowers")};
    case AM:
        return {tip("ho_Joker", ruleText("Joker_titile"), "Joker"),
                tip("ho_StealJoker", ruleText("StealJoker_title"), "StealJoker"),
                tip("ho_DeadHand", ruleText("DeadHand_title"), "DeadHand"),
                tip("joker", Res::getValue("Game.AutoPass.IgnoreJoker"), "IgnoreJoker")};
    }
    // The Japanese types are found by their property and not by id, so they come after the switch.
    // A type that is neither gets an empty list, and plan() then starts nothing.
    if (!GameTypeInfo::of(gameTypeId).isJapanese()) return {};
    return {tip("furiten", ruleText("Furiten_title"), "Furiten"),
            tip("falseMahjong", ruleText("FalseRon_title"), "FalseRon"),
            tip("ho_settings", ruleText("JMSettings_title"), "JMSettings",
                ruleText(gameTypeId == RCR ? "JMSettings_details_EMA" : "JMSettings_details_AriAri"))};
}

void RuleTips::plan(int gameTypeId)
{
    // A plan already made is not repeated, so the delay does not start anew with each call.
    if (m_planned || of(gameTypeId).isEmpty() || !CoreSettings::HELP_OVERLAYS.gameType(gameTypeId)) return;
    m_planned = Scheduler::after(this, TipsDelayMs, [this, gameTypeId] { show(gameTypeId); });
}

void RuleTips::show(int gameTypeId)
{
    m_overlay = new HelpOverlay("waiting");
    m_overlay->listen<ActionEvent>(ActionEvent::ACTION, this, [this, gameTypeId](ActionEvent& event) {
        // Returns early, because the overlay stays open under the hint.
        if (event.action() == "ticked") return tellHowToReset();
        // Only this answer turns the tips off for the game type; closed in another way, they may
        // come again.
        if (event.action() == HelpOverlay::GOT_IT) CoreSettings::HELP_OVERLAYS.gameType(gameTypeId) = false;
        // Ends before the room is told, so that areAwaited() is already false when the room acts
        // on it.
        end();
        m_room.act(READ);
    });
    const auto cover = [this, gameTypeId] {
        if (m_overlay)
            m_overlay->show2({{"gameTypeId", gameTypeId},
                              {"tips", of(gameTypeId)},
                              {"room", QSizeF(m_room.width(), m_room.height())}});
    };
    // The overlay is given the room's size as a value, so each resize has to show it again. The
    // connection outlives the overlay, hence the test in cover.
    connect(&m_room, &PopupView::sizeChanged, this, cover);
    cover();
}

bool RuleTips::areAwaited() const
{
    // True from the plan until the tips are closed, the delay included.
    return Scheduler::isPending(m_planned) || m_overlay;
}

void RuleTips::end()
{
    Scheduler::cancel(m_planned);
    if (!m_overlay) return;
    // Unlistened first, so that an action raised by the removal does not run the handler again.
    // The pointer is emptied before remove() for the same reason: nothing called from there finds
    // the old overlay.
    m_overlay->unlisten(this);
    std::exchange(m_overlay, nullptr)->remove();
}

}
