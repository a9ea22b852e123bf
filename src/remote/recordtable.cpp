#include "remote/recordregistry.h"

// One include and one line below for each record, in alphabetical order.
#include "remote/errorresultdto.h"
#include "remote/records/dealsnapshotdto.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/gamemessagedto.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/gamesnapshotdto.h"
#include "remote/records/gamestatedto.h"
#include "remote/records/gameuserinfodto.h"
#include "remote/records/gameuserpointsdto.h"
#include "remote/records/guilddto.h"
#include "remote/records/helptipinfodto.h"
#include "remote/records/onlinegamedto.h"
#include "remote/records/pointsdescriptiondto.h"
#include "remote/records/tiledescrdto.h"
#include "remote/records/userseatdto.h"
#include "remote/serverresponsedto.h"

namespace mj {

void RecordRegistry::addRecords()
{
    add<DealSnapshotDTO>();
    add<ErrorResultDTO>();
    add<GameIndexDTO>();
    add<GameMessageDTO>();
    add<GameMessagesDTO>();
    add<GameSnapshotDTO>();
    add<GameStateDTO>();
    add<GameUserInfoDTO>();
    add<GameUserPointsDTO>();
    add<GuildDTO>();
    add<HelpTipInfoDTO>();
    add<OnlineGameDTO>();
    add<PointsDescriptionDTO>();
    add<ServerResponseDTO>();
    add<TileDescrDTO>();
    add<UserSeatDTO>();
}

}
