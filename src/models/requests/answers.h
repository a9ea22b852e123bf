#pragma once

#include "models/model.h"
#include "remote/errorresultdto.h"
#include "remote/sendlvo.h"

/// The answers of the server that take more than one value to tell.
namespace mj {

class CommunityInfoStoreModel;
struct GuildData;

struct AvatarUploaded {
    QString nome;
    QVariant data = {};
};

struct ChatJoined {
    int chatId = 0;
};

struct CommunityAnswer {
    int gameTypeId = 0;
    std::shared_ptr<CommunityInfoStoreModel> communityModel;
};

struct GuildListAnswer {
    int gameTypeId = 0;
    ModelList<GuildData> guilds;
};

struct GuildPicture {
    int id = 0;    ///< the guild
    QByteArray ba; ///< the picture's file
};

struct JoinRefusal {
    struct Error {
        uint id = 0;
        QString message;
    };
    SendLVOPtr data;
    Error error;
};

struct MoveAnswer {
    SendLVOPtr requested;
    /// Only when the server refused the move.
    std::shared_ptr<ErrorResultDTO> error = {};
};

/// Always 0: what has changed is told by USER_DATA_UPDATED.
struct OldUserData {
    double oldMoonpips = 0;
    double oldMoney = 0;
    double oldRating3 = 0;
    double oldRating4 = 0;
    double oldRank3 = 0;
    double oldRank4 = 0;
};

/// Round trips in milliseconds, with the last one counted.
struct PingValues {
    double pingValue = 0;
    double pingMin = 0;
    double pingMax = 0;
    double pingAvg = 0;
    int pingCount = 0;
    int pingFailedCount = 0;
};

}
