#pragma once

#include <cstdint>

namespace varno {

// What a team mate's signal is about. Travels with BattleTeamNotify.
enum class ESignalMarkType : int32_t { Cursor = 2, Item, Alarm };

// How a player is drawn on the maps. Travels with BattleMap_CursorType_Changed, and with a notice about a Cursor.
enum class ECursorLook : int32_t { Normal, Flee, Follow, Dying, Dead };

} // namespace varno
