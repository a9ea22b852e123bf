/*
 * Builds the header menu as nested maps that carry finished texts and command numbers.
 * generateSource() puts the tree together from the two helpers and adds the rule variants of
 * m_gameTypes to the help. The texts are looked up while the tree is built, so a change of
 * language shows only after refreshData().
 */
#include "settings/collections/headermenucollection.h"

#include "base/failure.h"
#include "settings/vocabulary/menuconst.h"

namespace mj {

namespace {

QVariantMap command(const QString& labelKey, int id)
{
    return {{"label", Res::getValue(labelKey)}, {"data", id}};
}

QVariantMap branch(const QString& labelKey, const QVariantList& children)
{
    return {{"label", Res::getValue(labelKey)}, {"children", children}};
}

}

QVariantList HeaderMenuCollection::generateSource() const
{
    using namespace MenuConst;
    // Makes one entry for each rule variant and adds the id of the variant to firstId. A variant
    // with id 10 gives 610 under the rules and 410 under the scoring. Ids must stay below 200, or
    // a scoring number would run into the range of the rules.
    const auto perGameType = [this](int firstId) {
        QVariantList entries;
        for (const QVariant& gameType : m_gameTypes->items()) {
            const QVariantMap type = gameType.toMap();
            entries << QVariantMap{{"label", type["name"]}, {"data", firstId + type["data"].toInt()}};
        }
        return entries;
    };
    // m_gameTypes is a QPointer and turns null when the list is deleted. The help branch then
    // stays in the menu, but without children.
    QVariantList help;
    if (m_gameTypes)
        help = {branch("Lobby.MainMenu.Help.Rules", perGameType(600)),
                branch("Lobby.MainMenu.Help.Scoring", perGameType(400)),
                command("Lobby.MainMenu.Help.About", SystemMenu::HELP_ABOUT)};
    return {
        branch("Lobby.MainMenu.MyAccount.Caption",
               {command("Lobby.MainMenu.MyAccount.Account", SystemMenu::MY_ACCOUNT),
                command("Lobby.MainMenu.MyAccount.MyInfo", SystemMenu::MY_INFO),
                command("Lobby.MainMenu.MyAccount.Transactions", SystemMenu::TRANSACTIONS),
                command("Lobby.InfoTabs.MyAcc.Settings.GeneralSettings", SystemMenu::GENERAL_SETTINGS),
                command("Lobby.InfoTabs.MyAcc.Settings.GameSettings", SystemMenu::GAME_SETTINGS),
                command("Lobby.InfoTabs.MyAcc.Settings.GraphicSettings", SystemMenu::GRAPHICS_SETTINGS),
                command("Lobby.InfoTabs.MyAcc.Settings.NotificationsSettings",
                        SystemMenu::NOTIFICATION_SETTINGS),
                command("Lobby.MainMenu.MyAccount.Password", SystemMenu::PASSWORD)}),
        command("Lobby.MainMenu.MyStatistics", SystemMenu::MY_STATISTICS),
        command("Lobby.MainMenu.Archive.Caption", SystemMenu::ARCH_SEARCH),
        command("Lobby.MainMenu.MyItems", SystemMenu::MY_ITEMS),
        branch("Lobby.MainMenu.Help.Caption", help),
    };
}

int HeaderMenuCollection::getIndex(const QVariant&) const
{
    throw Failure("Operation getIndex is not applicable in HeaderMenuCollection");
}

QString HeaderMenuCollection::getLabel(const QVariant&) const
{
    throw Failure("Operation getLabel is not applicable in HeaderMenuCollection");
}

}
