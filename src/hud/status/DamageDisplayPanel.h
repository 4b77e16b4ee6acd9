#pragma once

// In titan matches: what the shots of the host and his titan do, as numbers that rise from where they hit.

#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class DamageCell;
class SimpleObjPool;

class DamageDisplayPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/DamageNumPanel";

    void OnFrame() override;

private:
    // Further hits are not shown while so many are.
    static constexpr int32_t Capacity = 8;

    bool Init() override;
    void RegisterListener() override;
    void OnHit();
    void ShowDamage(const pb::HitDTO& hit);

    Ref<SimpleObjPool> pool;
    std::vector<Ref<DamageCell>> activeCellList;
};

} // namespace varno
