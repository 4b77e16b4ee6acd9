/*
 * Offers a roll for watching a video, and swaps the button for a plain one when there is no offer.
 * UpdateFloat drives it: it asks from time to time whether a video is ready and redraws the offer
 * with the count and next time from PilotPM. A click passes to VideoForARoll, which plays the
 * video and rolls with advBtnInfo when WaferGacya_AdvEnd arrives.
 */
#include "economy/chips/gacha/WaferGacyaAdvBtn.h"

#include "core/events/EventManager.h"
#include "core/text/FormatText.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/gacha/WaferGacyaSelectBtn.h"
#include "economy/chips/model/WaferUtility.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(WaferGacyaAdvBtn, UIComponent) {}

namespace {

constexpr float CheckAdvReadyInterval = 5;

int32_t VideosADay() { return StaticDataManager::instance().getTFxTitanConfig()->RollTitanChipAdvCount(); }
int32_t VideosWatched() { return Models().PilotPM()->advRollChipCount; }
float PauseLeft() { return JovUtility::GetLeftSeconds(Models().PilotPM()->advRollChipNextTime); }

// Waits for the end of the video in the button's place: a match may close the screen meanwhile, and he has earned his
// roll all the same.
class VideoForARoll final : public Singleton<VideoForARoll> {
public:
    void Play() {
        AdmobCtrl::instance().advGetType = pb::ADV_FREETITAN_TICKET;
        AdmobCtrl::instance().PlayRewardVideo();
        // Set as soon as the video is started. It means that the next WaferGacya_AdvEnd is owed a
        // roll, unless AdvRewardReady clears it before.
        isWatched = true;
    }

private:
    void Init() override {
        // The video of a titan's trial ends with the same event.
        subscriptions.Listen(EventID::AdvRewardReady, this, [this] { isWatched = false; });
        subscriptions.Listen(EventID::WaferGacya_AdvEnd, this, [this] {
            // The exchange clears the mark as it reads it, so one Play gives at most one roll, and
            // an end without a Play gives none.
            if (std::exchange(isWatched, false)) WaferGacyaSelectBtn::Roll(WaferGacyaContext::Get().advBtnInfo);
        });
    }

    bool isWatched = false;
    Subscriptions subscriptions;
};

} // namespace

bool WaferGacyaAdvBtn::Init() {
    OnClick(EWidget::AdvBtn, &WaferGacyaAdvBtn::OnBtnClicked);
    ShowOffer();
    return true;
}

void WaferGacyaAdvBtn::RegisterListener() { Listen(EventID::WaferGacya_LogOut, &WaferGacyaAdvBtn::GacyaAdvLogOut); }

void WaferGacyaAdvBtn::UpdateFloat(float deltaTime) {
    // Once the day's count is reached the time stands still and the service is no longer asked.
    if (VideosWatched() < VideosADay()) curCheckTime += deltaTime;
    if (curCheckTime >= CheckAdvReadyInterval) {
        // Subtracting keeps the rest for the next round: 5.2 leaves 0.2, where a reset to 0 would
        // lose it.
        curCheckTime -= CheckAdvReadyInterval;
        isVideoLoaded = AdmobCtrl::instance().IsRewardVideoReady();
    }
    // Redrawn on every update, because the pause can run out without any event.
    ShowOffer();
}

void WaferGacyaAdvBtn::ShowOffer() {
    // With 2 of 5 videos watched and one loaded, 30 seconds left still hide the offer and -1 shows
    // it. Exactly 0 counts as waiting.
    const bool canClick = isVideoLoaded && VideosWatched() < VideosADay() && PauseLeft() < 0;
    Widget(EWidget::AdvBtn)->SetActive(canClick);
    Widget(EWidget::NormalBtn)->SetActive(!canClick);
}

void WaferGacyaAdvBtn::OnBtnClicked() {
    // The check comes before the video, so that nobody watches one when a roll is not possible at
    // that moment.
    if (WaferUtility::CheckCanGacya()) VideoForARoll::instance().Play();
}

// For developers, who want to know why there is no offer.
void WaferGacyaAdvBtn::GacyaAdvLogOut() {
    // These are the same values that ShowOffer decides by.
    const std::string state = FormatText("Count: {0}/{1}, Ready: {2}, LeftTime: {3}", VideosWatched(), VideosADay(),
                                         std::string(isVideoLoaded ? "True" : "False"), PauseLeft());
    EventManager::instance().BroadCast(EventID::LobbyStrNotify, state);
}

} // namespace varno
