/*
 * Runs the rewarded video as a state machine. Poll, called on a timer, takes it from E_INIT
 * through E_STARTLOAD and E_LOADING to E_READY, at most one step a tick; PlayRewardVideo moves it
 * on to E_PLAYING, from where the next tick loads again. The service's events come in beside the
 * timer: a failed load starts a wait, and a watched video leads to the claim that advGetType
 * selects.
 */
#include "services/AdmobCtrl.h"

#include "core/events/EventManager.h"
#include "core/system/Deployment.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/time/Time.h"
#include "net/session/requests/RewardRequests.h"
#include "services/Analytics.h"
#include "services/outside/AdvertService.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(AdmobCtrl, Component) {}

void AdmobCtrl::Init() {
    Log::Info("The adverts start");
    AdvertService& service = AdvertService::Get();
    service.Start(Deployment::Get("advertAppId"));
    service.onRewarded.Add(this, &AdmobCtrl::OnRewarded);
    service.onFailedToLoad.Add(this, &AdmobCtrl::OnFailedToLoad);
    service.onClosed.Add(this, &AdmobCtrl::OnClosed);
    CallEvery(2, 1, [this] { Poll(); });
}

void AdmobCtrl::Poll() {
    switch (meState) {
    case E_STATE::E_INIT:
        meState = E_STATE::E_STARTLOAD;
        break;
    case E_STATE::E_STARTLOAD:
    // After a show the next video is asked for at the following tick, without waiting for
    // OnClosed.
    case E_STATE::E_PLAYING:
        meState = E_STATE::E_LOADING;
        AdvertService::Get().LoadVideo(Deployment::Get("advertVideoUnit"));
        break;
    case E_STATE::E_LOADING:
        TakeLoadedVideo();
        break;
    case E_STATE::E_LOADFAIL:
        if (Time::RealNow() > fNextLoadTime) meState = E_STATE::E_STARTLOAD;
        break;
    case E_STATE::E_READY:
        break;
    }
}

// While the video is not loaded, or the last reward is still under way, the state stays E_LOADING
// and the next poll tries again. Success also ends the row of failures, so the next wait is short
// again.
void AdmobCtrl::TakeLoadedVideo() {
    if (!IsRewardVideoReady()) return;
    iCurrentTime = 0;
    meState = E_STATE::E_READY;
}

void AdmobCtrl::OnFailedToLoad(const std::string& message) {
    constexpr int32_t iTryMaxTimes = 10;
    Log::Info("A video has failed to load: {}", message);
    iCurrentTime = std::min(iCurrentTime + 1, iTryMaxTimes);
    // The wait grows with the square of the failures in a row: 5 after the first, 20 after the
    // second, 45 after the third, and 500 from the tenth on, where the count is capped.
    fNextLoadTime = Time::RealNow() + 5 * iCurrentTime * iCurrentTime;
    meState = E_STATE::E_LOADFAIL;
    Analytics::Event("AdFailLoad");
}

// Over a dead link he would watch a second one in vain.
bool AdmobCtrl::IsRewardVideoReady() const { return AdvertService::Get().IsVideoLoaded() && !IsAdvRewardUnderWay(); }

void AdmobCtrl::PlayRewardVideo() {
    // An offer shows its button as soon as the video is there, which may be between two polls.
    if (meState == E_STATE::E_LOADING) TakeLoadedVideo();
    if (meState != E_STATE::E_READY) {
        Log::Info("No video is ready: {}", EnumName(meState));
        // This also drops a wait after a failed load, so the next poll asks for a video at once.
        meState = E_STATE::E_STARTLOAD;
        Analytics::Event("AdNotReady");
        return;
    }
    Analytics::Event("AdPlayRewardVideo");
    AdvertService::Get().ShowVideo();
    // Goes out as the show begins, before it is known whether he will watch to the end.
    EventManager::instance().BroadCast(EventID::AdvRewardReady);
    meState = E_STATE::E_PLAYING;
}

// Finds the row for advGetType, which must therefore keep its value from the start of the video
// until now. A type without a row gets neither an event nor a claim.
void AdmobCtrl::OnRewarded() {
    static constexpr struct {
        pb::AdvRewardType type;
        const char* event;
        void (*gain)();
    } rewards[] = {
        {pb::ADV_REWARD_NONE, "AdRewardNone", GainAdvReward},
        {pb::ADV_VARNO_SUPPLY, "AdRewardVarnoSupply", [] { GainAdvVarnoFightSupply(false); }},
        {pb::ADV_TITAN_SUPPLY, "AdRewardTitanSupply", [] { GainAdvTitanFightSupply(false); }},
        {pb::ADV_VARNO_FIGHT_END_REWARD, "AdRewardVarnoFight",
         [] { GainAdvDoubleFightReward(pb::ADV_VARNO_FIGHT_END_REWARD); }},
        {pb::ADV_TITAN_FIGHT_END_REWARD, "AdRewardTitanFight",
         [] { GainAdvDoubleFightReward(pb::ADV_TITAN_FIGHT_END_REWARD); }},
        {pb::ADV_FREETITAN_TICKET, "AdRewardWaferGacya",
         [] { EventManager::instance().BroadCast(EventID::WaferGacya_AdvEnd); }},
        {pb::ADV_LEVEL_UP, "AdRewardSpeedUpgrade", [] { Hooks<AdvertHooks>().SendAdvUpgrade(); }},
    };
    for (const auto& reward : rewards) {
        if (reward.type != advGetType) continue;
        Analytics::Event(reward.event);
        return reward.gain();
    }
}

void AdmobCtrl::OnClosed() {
    Log::Info("The video is closed");
    Analytics::Event("AdClose");
}

} // namespace varno
