#pragma once

// Beside the JovColliderCollector of the player of this device. Without being asked he puts on armour that is better
// than his own, and in titan matches takes the supplies that he runs over.

#include "core/events/Subscriptions.h"
#include "core/time/TimerMap.h"
#include "engine/object/Component.h"

namespace varno {

class JovColliderCollector;
class JovEquipmentDataBase;
class ProxyModelUpdateEvent;
struct ItemInReach;

class AutoPick final : public Component {
public:
    void OnCreated() override;
    void OnFrame() override;

private:
    // Seconds for which a rid is left alone, and one item.
    static constexpr float ItemLimitTime = 30;
    static constexpr float PickLimitTime = 1;

    void OnItemSpawmed(const ProxyModelUpdateEvent& e);
    void TryPick(ItemInReach item);
    bool AutoPickEquip(int32_t rid);
    bool AutoPickSupply(int32_t rid) const;

    Ref<JovColliderCollector> colliderCollector;
    Lent<TimerMap> itemTimerMap, pickUidTimerMap;
    int32_t maxTitanEnergy = 0;
    Subscriptions subscriptions;
};

} // namespace varno
