/*
 * Imitates the advert service: a load is answered later, and a show opens a card whose end raises
 * the events.
 */
#include "services/outside/AdvertService.h"

#include "services/outside/StandIns.h"
#include "services/outside/VideoCard.h"

namespace varno {

void AdvertStandIn::Start(const std::string& appId) { StandIns::Note("adverts", "start " + appId); }

void AdvertStandIn::LoadVideo(const std::string& unitId) {
    StandIns::Note("adverts", "load " + unitId);
    StandIns::AnswerLater({this, &AdvertStandIn::OnLoadEnded});
}

void AdvertStandIn::OnLoadEnded() {
    // A failed load also discards a video that was there before.
    loaded = !failsToLoad;
    if (!loaded) onFailedToLoad(std::string("No video to be had"));
}

void AdvertStandIn::ShowVideo() {
    // Takes the video in the same step, so a second call shows nothing until another load.
    if (!std::exchange(loaded, false)) return;
    StandIns::Note("adverts", "show");
    if (const Ref<VideoCard> card = OpenScreen<VideoCard>()) card->onEnded = {this, &AdvertStandIn::OnCardEnded};
}

void AdvertStandIn::OnCardEnded(bool watched) {
    // The reward comes first; a card left early raises onClosed alone.
    if (watched) onRewarded();
    onClosed();
}

} // namespace varno
