#pragma once

// Loads the tutorial: the shooting range, with the overlay over the battle's screens, and without plane, parcels and
// bombs.

#include "game/loading/BattleLoader.h"

namespace varno {

class NewBeeBattleLoader final : public BattleLoader {
    void LoadScene() override;
    // From the static data, not from the server.
    void PrepareData() override;
    Routine Load() override;
    void AfterLoader() override;

    Routine SpawnTitan();
    static void SpawnOthers();
};

} // namespace varno
