#pragma once

#include "ui/UIBase.h"

namespace varno {

struct AdvSupply;

// The entry that unfolds into the buttons of battle royale. It shows the supply that they show.
class VarnoMatchRoot final : public UIBase<VarnoMatchRoot> {
public:
    enum class EWidget { Forbid, LightLine, NoSupply, Supply };

private:
    void SetUIObject() override { SupplyChange(nullptr); }
    void RegisterListener() override;
    void SupplyChange(const Shared<AdvSupply>& supply);
};

} // namespace varno
