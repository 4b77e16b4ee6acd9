#pragma once

// Loads a titan match: the arena that the server names, the pilots on their places, and a titan for each.

#include "game/loading/BattleLoader.h"

namespace varno {

class TitanBattleLoader : public BattleLoader {
protected:
    void SpawnBattleUIEx() override;
    // What only one mode has: in the world, and before there is one.
    virtual void SpawnMisc() {}
    virtual void CustomPreload() {}

private:
    void LoadScene() override;
    Routine Load() override;
    void AfterLoader() override;
    void SpawnOthers();
};

class TitanStrongholdBattleLoader final : public TitanBattleLoader {
    void SpawnBattleUIEx() override;
    void SpawnMisc() override;
    void CustomPreload() override;
};

} // namespace varno
