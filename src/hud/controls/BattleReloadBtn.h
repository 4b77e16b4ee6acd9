#pragma once

// For the host's own firearm.

#include "hud/controls/BattleBaseReloadBtn.h"

namespace varno {

class BattleReloadBtn final : public BattleBaseReloadBtn {
private:
    void RegisterListener() override;
    int32_t OwnerUid() const override;
    Magazine ActiveMagazine() const override;
    EReload Weapon() const override { return EReload::Person; }
};

} // namespace varno
