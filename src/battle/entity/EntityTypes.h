#pragma once

// The small words in which everybody speaks of entities.

#include "protocol/EntityStates.h"

namespace varno {

// Who moves it.
enum SyncEntityState : int32_t {
    e_Unname_Entity, // nobody has said yet
    e_Local_Entity,  // this client
    e_Remote_Entity  // the server's snapshots
};

enum EEntityType : int32_t { E_ENT_TYPE_PLAYER, E_ENT_TYPE_VEHICLE, E_ENT_TYPE_TITAN };

} // namespace varno
