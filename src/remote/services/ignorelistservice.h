/*
 * Reads the ignore list through getAll and edits it through add and remove, whose server names are
 * longer: AddIgnored and RemoveIgnored. Both edits take the session key first.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// Whom the player ignores.
class IgnoreListService : public FluorineService
{
public:
    explicit IgnoreListService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "IgnoreList", std::move(responder), std::move(context))
    {
    }

    Operation<Key> getAll{this, "GetAll"}; // [IgnoredDTO]
    Operation<Key, UserId> add{this, "AddIgnored", Changes};
    Operation<Key, UserId> remove{this, "RemoveIgnored", Changes};
};

}
