#pragma once

// For the weapon of the host's titan.

#include "hud/controls/BattleBaseReloadBtn.h"

namespace varno {

class TitanReloadBtn final : public BattleBaseReloadBtn {
private:
    void RegisterListener() override;
    int32_t OwnerUid() const override;
    Magazine ActiveMagazine() const override;
    EReload Weapon() const override { return EReload::Titan; }
};

} // namespace varno
