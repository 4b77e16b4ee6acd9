/*
 * Draws air drops on the map from a draw event until an erase event, or until their time is up.
 * FleetingMarks keeps the marks and their timers; Spawn adds the look, the place and the scale.
 */
#include "hud/map/marks/BattleAirDropSignalWidget.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(BattleAirDropSignalWidget, FleetingMarks) {}

void BattleAirDropSignalWidget::RegisterListener() {
    Listen(EventID::BattleMap_AirDrop_Draw, &BattleAirDropSignalWidget::Spawn);
    Listen(EventID::BattleMap_AirDrop_Erase, [this](int32_t id) { Erase(id); });
}

void BattleAirDropSignalWidget::Spawn(int32_t id, Vec2 posScale, bool isTitan) {
    const float notifyTime = StaticDataManager::instance().GetFightSceneConfig()->AirDropNotifyTime();
    GameObject& mark = Show(id, posScale, isTitan ? 2 * notifyTime : notifyTime);
    mark.Child("Parcel")->SetActive(!isTitan);
    mark.Child("Titan")->SetActive(isTitan);
    mark.SetLocalPosition({config->initSize * posScale, 0});
    // The object may come from the pool with an older scale, and SetScale reaches only marks that
    // are shown.
    mark.SetLocalScale({scale, scale, 1});
}

void BattleAirDropSignalWidget::SetScale(float to) {
    scale = to;
    for (const auto& [id, mark] : marks) mark.object->SetLocalScale({scale, scale, 1});
}

} // namespace varno
