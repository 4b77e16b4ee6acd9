#pragma once

// Loads a battle royale: the island, and the plane that flies over it.

#include "game/loading/BattleLoader.h"

namespace varno {

class VarnoBattleLoader final : public BattleLoader {
private:
    void LoadScene() override;
    Routine Load() override;
    void AfterLoader() override;

    Routine SpawnVehicle();
    Routine SpawnParcel();
    static void SpawnAirPlane();
};

} // namespace varno
