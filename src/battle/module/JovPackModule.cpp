/*
 * Broadcasts the backpack's current and greatest load, reading each from the model at the moment
 * of sending. Init sets this up for the host alone; for another player it returns before
 * subscribing to anything.
 */
#include "battle/module/JovPackModule.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

void JovPackModule::Init(JovAbstractPlayer& owner) {
    JovBaseModule::Init(owner);
    if (PlayerId() != JovUtility::GetHostPlayerId()) return;
    subscriptions.Follow(ProxyModelIndex::FightPlayerPM_backpack_currentLoad, this, &JovPackModule::TellCurWeight);
    subscriptions.Follow(ProxyModelIndex::FightPlayerPM_backpack_maxLoad, this, &JovPackModule::TellMaxWeight);
    // The answer carries both values, so a screen that missed the last change can still fill
    // itself in.
    subscriptions.Listen(EventID::Pack_Weight_RequestUpdate, this, [this] {
        TellCurWeight();
        TellMaxWeight();
    });
}

void JovPackModule::TellCurWeight() {
    EventManager::instance().BroadCast(EventID::Pack_CurWeightChanged, Models().FightPlayerPM()->backpack->currentLoad);
}

void JovPackModule::TellMaxWeight() {
    EventManager::instance().BroadCast(EventID::Pack_MaxWeightChanged, Models().FightPlayerPM()->backpack->maxLoad);
}

} // namespace varno
