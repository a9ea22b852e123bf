/*
 * Declares the settings screen as the skin and the mediator see it. The mediator fills it through
 * the setters; the skin reads the properties and calls the invokable methods. Edits of settings
 * and profile go into copies shared with the mediator, which sends them on leaving, while the
 * device options go straight to CoreSettings. Several properties share one notify signal, so a
 * single change can make the skin read a whole group again.
 */
#pragma once

#include "controls/screens/viewext.h"
#include "settings/collections/enumcollection.h"
#include "settings/config/coresettings.h"

#include <QUrl>

namespace mj {

class GameTypesBasicCollection;
class LangCollection;
class TileThemesCollection;
class UserProfileModel;
class UserSettingsModel;

/// An option that stays on this device: it is stored the moment it changes.
#define DEVICE_OPTION(name, setName, stored)                                                                 \
    bool name() const                                                                                        \
    {                                                                                                        \
        return CoreSettings::stored;                                                                         \
    }                                                                                                        \
    void setName(bool isOn)                                                                                  \
    {                                                                                                        \
        CoreSettings::stored = isOn;                                                                         \
        Q_EMIT name##Updated();                                                                              \
    }

/// The screen on which the player edits copies of his settings and profile, and the options of this device.
/// Its states are its pages: "basic", "game", "audio", "notifications" and "myinfo".
class Settings : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// The skin writes their properties. Null while the user data lack them.
    Q_PROPERTY(QObject* settingsData READ settingsObject NOTIFY settingsDataChanged)
    Q_PROPERTY(QObject* profileData READ profileObject NOTIFY profileDataChanged)
    /// Lists of {data, label}.
    Q_PROPERTY(QVariantList tabs MEMBER m_tabs CONSTANT)
    Q_PROPERTY(QVariantList gameTypes READ gameTypes NOTIFY choicesChanged)
    Q_PROPERTY(QVariantList langTypes READ langTypes NOTIFY choicesChanged)
    Q_PROPERTY(QVariantList tileStyles READ tileStyles NOTIFY choicesChanged)
    Q_PROPERTY(QVariantList tileThemes READ tileThemes NOTIFY choicesChanged)
    Q_PROPERTY(QVariantList genders READ genders NOTIFY choicesChanged)
    Q_PROPERTY(QVariantList countries READ countries CONSTANT)
    /// {id, thumbnail}
    Q_PROPERTY(QVariantList backgrounds READ backgrounds CONSTANT)
    /// The invitation rows: {gameTypeId, label, labelFull, selected}.
    Q_PROPERTY(QVariantList dpGameTypes READ dpGameTypes NOTIFY dpGameTypesChanged)
    Q_PROPERTY(bool multipleInviteTypes READ multipleInviteTypes NOTIFY dpGameTypesChanged)
    Q_PROPERTY(bool hasMultipleLanguages READ hasMultipleLanguages NOTIFY choicesChanged)
    Q_PROPERTY(bool isNotMiraden MEMBER m_isNotMiraden CONSTANT)
    Q_PROPERTY(bool isVip READ isVip NOTIFY membTypeChanged)

    Q_PROPERTY(bool tilePlacement READ tilePlacement WRITE setTilePlacement NOTIFY tilePlacementUpdated)
    Q_PROPERTY(bool hasSupports READ hasSupports WRITE setHasSupports NOTIFY hasSupportsUpdated)
    Q_PROPERTY(bool randomDiscardsCommon READ randomDiscardsCommon WRITE setRandomDiscardsCommon NOTIFY
                   randomDiscardsCommonUpdated)
    Q_PROPERTY(bool friendOnlineStatus READ friendOnlineStatus WRITE setFriendOnlineStatus NOTIFY
                   friendOnlineStatusUpdated)
    Q_PROPERTY(
        bool friendGameStatus READ friendGameStatus WRITE setFriendGameStatus NOTIFY friendGameStatusUpdated)
    Q_PROPERTY(bool guildStatus READ guildStatus WRITE setGuildStatus NOTIFY guildStatusUpdated)
    Q_PROPERTY(bool myGuildStatus READ myGuildStatus WRITE setMyGuildStatus NOTIFY myGuildStatusUpdated)
public:
    // The first two are raised from outside this class or by the back key; ONLY_FOR_VIP_MEMBERS is
    // raised by selectBackground().
    VIEW_ACTION(BACK, "back")
    VIEW_ACTION(LANGUAGE_CHOSEN, "languageChosen")
    static constexpr Name ONLY_FOR_VIP_MEMBERS{u"onlyForVipMembers"};

    // Starts on "basic"; the mediator may set another page once the view is added.
    explicit Settings(View* parent = nullptr);

    // The same object again is ignored. A new one also rebuilds the invitation rows.
    void setSettingsData(std::shared_ptr<UserSettingsModel> settings);
    // Signals on each call, even for the same object.
    void setProfileData(std::shared_ptr<UserProfileModel> profile);
    // The invitation rows are not built before this has been called with a list.
    void setGameTypes(std::shared_ptr<const GameTypesBasicCollection> types);
    // The collection is borrowed: it must live as long as the screen holds the pointer.
    void setLangTypes(const LangCollection* languages);
    // Compared by pointer, so a newly made collection counts as a change even if its contents are
    // equal.
    void setTileStyles(std::shared_ptr<const TileStylesCollection> styles);
    void setTileThemes(const TileThemesCollection* themes);
    void setGenders(const GenderCollection* genders);
    /// One of Enum::Membership.
    void setMembType(int membership);

    // This list and the next four are empty until the mediator has handed over theirs.
    QVariantList gameTypes() const;
    QVariantList langTypes() const;
    QVariantList tileStyles() const;
    QVariantList tileThemes() const;
    QVariantList genders() const;
    // Sorted by label in the language of the interface, with "no country" first and a repeated
    // code dropped.
    static QVariantList countries();
    // Comes from PartnerSettings, not from the game types handed to this screen.
    static QVariantList inviteGameTypes();
    // The thumbnails are files below the device's data folder.
    static QVariantList backgrounds();
    const QVariantList& dpGameTypes() const { return m_dpGameTypes; }
    // One row gives false, two give true.
    bool multipleInviteTypes() const { return m_dpGameTypes.size() > 1; }
    // Also false while no languages have been handed over, as the list then has size 0.
    bool hasMultipleLanguages() const { return langTypes().size() > 1; }
    // Goes by the last value given to setMembType(); the monthly and the yearly VIP membership
    // both count.
    bool isVip() const;

    // Each line makes a getter and a setter that work on CoreSettings directly, without a member
    // here. The setter emits the option's name with "Updated" added, so a new option needs that
    // signal declared below and a property above.
    DEVICE_OPTION(tilePlacement, setTilePlacement, GAME.tilePlacementTop)
    DEVICE_OPTION(hasSupports, setHasSupports, GAME.hasSupports)
    DEVICE_OPTION(randomDiscardsCommon, setRandomDiscardsCommon, GAME.randomDiscardsCommon)
    DEVICE_OPTION(friendOnlineStatus, setFriendOnlineStatus, Notifications.friendOnlineStatus)
    DEVICE_OPTION(friendGameStatus, setFriendGameStatus, Notifications.friendGameStatus)
    DEVICE_OPTION(guildStatus, setGuildStatus, Notifications.guildStatus)
    DEVICE_OPTION(myGuildStatus, setMyGuildStatus, Notifications.myGuildStatus)

    /// Takes the data of one of the tabs.
    Q_INVOKABLE void selectTab(int data);
    /// Refused to all but VIP members.
    Q_INVOKABLE void selectBackground(const QString& id);
    // The row is an index into dpGameTypes, not a game type id.
    Q_INVOKABLE void tickInvitation(int row, bool selected);
    /// Settings and profile each have this flag, and the server may go by either.
    Q_INVOKABLE void showEmail(bool isShown);
    // Takes effect on the device at once and confirms it with a bubble.
    Q_INVOKABLE void resetHelpOverlays();

    Q_INVOKABLE QUrl tileFace(int tileId, int style) const;
    /// Empty for no country.
    Q_INVOKABLE QUrl flag(const QString& country) const;

Q_SIGNALS:
    void settingsDataChanged();
    void profileDataChanged();
    // Shared by the five handed-over lists and hasMultipleLanguages: a change of one makes the
    // skin read all of them.
    void choicesChanged();
    // Raised after each rebuild, even if the rows come out the same.
    void dpGameTypesChanged();
    void membTypeChanged();

    // These seven are raised by the option setters, also when the value stays the same. A write to
    // CoreSettings that bypasses the setters raises none of them.
    void tilePlacementUpdated();
    void hasSupportsUpdated();
    void randomDiscardsCommonUpdated();
    void friendOnlineStatusUpdated();
    void friendGameStatusUpdated();
    void guildStatusUpdated();
    void myGuildStatusUpdated();

protected:
    // Takes the same way as the BACK action: the mediator changes to the lobby, and the leaving
    // saves.
    void backKeyHandler() override { act(BACK); }

private:
    // Defined in the source file, because turning the model into a QObject pointer needs its full
    // type.
    QObject* settingsObject() const;
    QObject* profileObject() const;
    // The template's body is in the source file, so it can be used only there.
    template <class List>
    bool offer(List& held, List list);
    // Does nothing until both settings and game types are there.
    void buildInvitationRows();

    QVariantList m_tabs;
    bool m_isNotMiraden;
    // Shared with the mediator's Draft, which listens to this copy and so records each field
    // change made through it.
    std::shared_ptr<UserSettingsModel> m_settingsData;
    std::shared_ptr<UserProfileModel> m_profileData;
    std::shared_ptr<const GameTypesBasicCollection> m_gameTypes;
    // Not owned, like the tile themes and genders below.
    const LangCollection* m_langTypes = nullptr;
    std::shared_ptr<const TileStylesCollection> m_tileStyles;
    const TileThemesCollection* m_tileThemes = nullptr;
    const GenderCollection* m_genders = nullptr;
    int m_membType = 0;
    // Snapshots of the settings; tickInvitation() writes to the settings first and then rebuilds
    // these.
    QVariantList m_dpGameTypes;
};

#undef DEVICE_OPTION

}
