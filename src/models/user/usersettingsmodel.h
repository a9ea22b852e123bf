/*
 * Lets a player's settings record be read and written through properties. Some fields lie in the
 * record itself, others one level deeper in its FlashUI part. For the latter EDITS_UI generates a
 * getter that gives the type's default value when the part is missing, and a setter that then does
 * nothing. Those setters and setTileTheme() end in write(), which compares, stores and tells the
 * listeners.
 */
#pragma once

#include "models/model.h"
#include "remote/records/usersettingsdto.h"

namespace mj {

/// Like EDITS, for the fields of the FlashUI record inside the settings.
#define EDITS_UI(Type, name, setName, Field)                                                                 \
    Q_PROPERTY(Type name READ name WRITE setName NOTIFY changed)                                             \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_dto && m_dto->FlashUI ? m_dto->FlashUI->Field : Type{};                                     \
    }                                                                                                        \
    void setName(const Type& value)                                                                          \
    {                                                                                                        \
        if (m_dto && m_dto->FlashUI) write(&FlashUIDTO::Field, name(), value, #Field, #name);                \
    }

/// A player's settings. Edit a clone: its record is sent whenever he leaves them, changed or not, as is that
/// of his profile.
class UserSettingsModel : public Model<UserSettingsDTO>
{
    Q_OBJECT
    READS(int, userID, UserId)
    EDITS(int, languageID, setLanguageID, LanguageId)
    EDITS(int, ratingID, setRatingID, RatingId)
    EDITS(bool, isAcceptInvHk, setIsAcceptInvHk, AcceptInvHk)
    EDITS(bool, isAcceptInvCo, setIsAcceptInvCo, AcceptInvCo)
    EDITS(bool, isAcceptInvAm, setIsAcceptInvAm, AcceptInvAm)
    EDITS(bool, isAcceptInvRcr, setIsAcceptInvRcr, AcceptInvRcr)
    EDITS(bool, isAcceptInvEc, setIsAcceptInvEc, AcceptInvEc)
    EDITS(bool, isAcceptInvTw, setIsAcceptInvTw, AcceptInvTw)
    EDITS(bool, isAcceptInvWs, setIsAcceptInvWs, AcceptInvWs)
    EDITS(bool, isAcceptInvJm, setIsAcceptInvJm, AcceptInvJm)
    EDITS(bool, isAcceptInvAs, setIsAcceptInvAs, AcceptInvAs)
    EDITS(bool, isAcceptInvSm, setIsAcceptInvSm, AcceptInvSm)
    EDITS(bool, isAcceptInvCash, setIsAcceptInvCash, AcceptInvCash)
    EDITS(bool, isCreateWebPage, setIsCreateWebPage, CreateWebPage)
    EDITS(uint, chatColour, setChatColour, ChatColour)
    EDITS_UI(int, voiceVolume, setVoiceVolume, SoundVol)
    EDITS_UI(bool, hotKeys, setHotKeys, HotKeys)
    EDITS_UI(int, tileStyle, setTileStyle, TileStyle)
    /// The theme that the edition offers for the stored one.
    Q_PROPERTY(int tileTheme READ tileTheme WRITE setTileTheme NOTIFY changed)
    EDITS_UI(bool, tileAutoSort, setTileAutoSort, TileAutoSort)
    EDITS(bool, isShowEmail, setIsShowEmail, IsShowEmail)
    EDITS(int, AppStyle, setAppStyle, AppStyle)
    EDITS(QString, GameBackground, setGameBackground, GameBackground)
    EDITS(bool, JpLangAnimation, setJpLangAnimation, JpLangAnimation)
    EDITS_UI(bool, isTileName, setIsTileName, TileName)
    EDITS_UI(bool, isTileComb, setIsTileComb, TileComb)
    EDITS_UI(bool, isDiscardOnTable, setIsDiscardOnTable, DiscardOnTable)
    EDITS_UI(bool, isVoiceChat, setIsVoiceChat, VoiceChat)
    EDITS_UI(bool, isSound, setIsSound, Sound)
    EDITS_UI(int, soundVolume, setSoundVolume, SoundVol)
    EDITS_UI(uint, tilesColor, setTilesColor, TilesColor)
    EDITS_UI(bool, verticalLayout, setVerticalLayout, VerticalLayout)
    EDITS_UI(QString, facebookAuthToken, setFacebookAuthToken, FacebookAuthToken)
    EDITS_UI(bool, facebookLike, setFacebookLike, FacebookLike)
    EDITS_UI(bool, enableAnimation, setEnableAnimation, EnableAnimation)
    EDITS_UI(bool, EnableProfanityFilter, setEnableProfanityFilter, EnableProfanityFilter)
    READS(int, timeBankSec, TimeBankSec)
    READS(int, AutoPassMode, AutoPassMode)

public:
    // With a null record the FlashUI properties read as 0, false or an empty string, and setting
    // them has no effect.
    explicit UserSettingsModel(std::shared_ptr<UserSettingsDTO> dto)
        : Model(std::move(dto))
    {
    }

    // Written by hand, since the stored number goes through TileThemesCollection on its way out; 0
    // without a FlashUI record.
    int tileTheme() const;
    // Stores the number as given; the mapping to an available theme happens when it is read back.
    void setTileTheme(int theme);

    /// Whether the player accepts invitations to games of a type.
    bool getAcceptInvByType(int gameType) const;
    // Does nothing for a game type whose invitations have no property.
    void setAcceptInvByType(int gameType, bool value);

    /// True when the settings differ; the invitations to AS and SM games don't count.
    bool compare(const UserSettingsModel& other) const;
    // Never null itself: a model without a record gives another one without a record.
    std::shared_ptr<UserSettingsModel> clone() const;

private:
    // The member pointer lets one body serve fields of different types. Callers must have checked
    // m_dto and its FlashUI part, for both are dereferenced here. `fieldName` names the record's
    // field and `name` the property: for setHotKeys() they are "HotKeys" and "hotKeys".
    template <class T>
    void write(T FlashUIDTO::* field, const T& before, const T& value, const char* fieldName,
               const char* name)
    {
        // An unchanged value neither touches the record nor wakes the listeners, so a listener
        // that sets the same value again goes no further.
        if (same(before, value)) return;
        m_dto->FlashUI->set(m_dto->FlashUI.get()->*field, value, fieldName);
        // `before` still holds the old value here, because the callers pass what a getter returned
        // by value and not the field itself.
        tell(name, QVariant::fromValue(before), QVariant::fromValue(value));
    }
};

#undef EDITS_UI

}
