/*
 * Carries a user's settings, from invitations to looks, and can make a twin of itself that has its
 * own FlashUI.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/flashuidto.h"

namespace mj {

/// A user's settings. Sent back whole, FlashUI included.
class UserSettingsDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(int, LanguageId)
    FIELD(int, RatingId)
    FIELD(bool, AcceptInvHk)
    FIELD(bool, AcceptInvCo)
    FIELD(bool, AcceptInvAm)
    FIELD(bool, AcceptInvAs)
    FIELD(bool, AcceptInvRcr)
    FIELD(bool, AcceptInvEc)
    FIELD(bool, AcceptInvTw)
    FIELD(bool, AcceptInvWs)
    FIELD(bool, AcceptInvJm)
    FIELD(bool, AcceptInvSm)
    FIELD(bool, AcceptInvCash)
    FIELD(bool, CreateWebPage)
    FIELD(uint, ChatColour)
    FIELD(int, TimeBankSec)
    FIELD(bool, IsShowEmail)
    FIELD(int, AppStyle)
    FIELD(QString, GameBackground)
    FIELD(bool, JpLangAnimation)
    FIELD(int, AutoPassMode)
    FIELD(std::shared_ptr<mj::FlashUIDTO>, FlashUI)

public:
    // Use this rather than copy() for a set of settings to be changed apart from the original.
    std::shared_ptr<UserSettingsDTO> clone() const
    {
        // The cast is unchecked and relies on copy() giving a record of this same class.
        auto twin = std::static_pointer_cast<UserSettingsDTO>(copy());
        // FlashUI is shared by pointer, so the twin gets one of its own, made by the clone() of
        // that class. A null FlashUI is passed over, as there is nothing to call clone() on.
        if (FlashUI) twin->FlashUI = FlashUI->clone();
        return twin;
    }
};

}
