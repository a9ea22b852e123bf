/*
 * Reads and changes the player's own account, profile, settings and messages. Each call starts
 * with the session key and names no user, unlike FriendService, whose calls say whose data is
 * wanted. Calls that alter something carry Changes, and the others keep the default manner.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The player's own data.
class UserService : public FluorineService
{
public:
    explicit UserService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "User", std::move(responder), std::move(context))
    {
    }

    Operation<Key> getInfo{this, "GetInfo"};       // UserInfoStoreDTO
    Operation<Key> getProfile{this, "GetProfile"}; // UserProfileDTO
    Operation<Key> getAccount{this, "GetAccount"}; // UserAccountDTO
    Operation<Key> getRating{this, "GetRating"};
    Operation<Key> getSettings{this, "GetSettings"};
    Operation<Key> getStatistics{this, "GetStatistics"};
    // Sends two records in one call. Both are plain RecordPtr, so the compiler checks neither
    // their class nor their order.
    Operation<Key, RecordPtr, RecordPtr> update{this, "Update", Changes};
    Operation<Key, RecordPtr> updateProfile{this, "UpdateProfile", Changes};
    // Has the same signature as updateProfile: a record meant for the one also compiles with the
    // other.
    Operation<Key, RecordPtr> updateSettings{this, "UpdateSettings", Changes};
    // The two texts have one type, so a swapped pair goes out unnoticed by the compiler.
    Operation<Key, Text, Text> updatePassword{this, "UpdatePassword", Changes};
    Operation<Key, Text> ForceUpdateEmail{this, "ForceUpdateEmail", Changes};
    Operation<Key, int> purchaseChips{this, "PurchaseChips", Changes};
    // Takes two numbers after the key, where purchaseChips takes one.
    Operation<Key, int, int> creditRewardPointBonus{this, "CreditRewardPointBonus", Changes};
    /// From, to and the TransactionType.
    Operation<Key, Date, Date, int> accountStatement{this, "AccountStatement"}; // [AccountTransactionDTO]
    Operation<Key> getMyPromotion{this, "GetMyPromotion"};                      // [UserPromotionInfoDTO]
    // Asks by partner, while getMyPromotion needs only the key.
    Operation<Key, PartnerId> getAdvertise{this, "GetAdvertise"};               // [AdvertiseDTO]
    /// The kind of the calls, their shortest, average and longest time in ms, and how many of 100 failed.
    Operation<Key, Text, int, int, int, int> StatConnectionSpeed{this, "StatConnectionSpeed", Changes};
    Operation<Key, Text> UpdateMood{this, "UpdateMood", Changes};
    Operation<Key, Text> UpdateSystemInfo{this, "UpdateSystemInfo", Changes};
    Operation<Key> GetUserMessages{this, "GetUserMessages"}; // [UserMessageDTO]
    // Marked Changes although it takes the same arguments as getAdvertise, which only reads.
    Operation<Key, PartnerId> AcceptAgreement{this, "AcceptAgreement", Changes};
};

}
