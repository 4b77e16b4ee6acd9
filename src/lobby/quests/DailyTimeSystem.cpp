/*
 * A new dailyFreshTime from the model starts the countdown, and UpdateLogic takes the passing time
 * off it until DailyReset is called.
 */
#include "lobby/quests/DailyTimeSystem.h"

#include "core/events/EventManager.h"
#include "net/session/requests/QuestRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

void DailyTimeSystem::Init() {
    subscriptions.Follow(ProxyModelIndex::PlayerPM_dailyFreshTime, this, &DailyTimeSystem::OnDailyTimeUpdate);
}

void DailyTimeSystem::OnDailyTimeUpdate() {
    leftTime = Models().PlayerPM()->dailyFreshTime;
    EventManager::instance().BroadCast(EventID::DailyTime_Updated);
    isStart = true;
}

void DailyTimeSystem::UpdateLogic(float deltaTime) {
    if (!isStart) return;
    leftTime -= deltaTime;
    if (leftTime > 0) return;
    DailyReset();
    // Rests until the model brings a new time; otherwise each further update would ask again.
    isStart = false;
}

} // namespace varno
