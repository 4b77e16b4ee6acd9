#pragma once

// A roll from the silver pool for watching a video. It is offered while the day's videos are not used up, the pause
// after the last one is over, and one is loaded; else a dead button stands in its place.

#include "ui/UIComponent.h"

namespace varno {

class WaferGacyaAdvBtn final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { AdvBtn, NormalBtn };

    void UpdateFloat(float deltaTime) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowOffer();
    void OnBtnClicked();
    void GacyaAdvLogOut();

    bool isVideoLoaded = false; // when it was last asked
    float curCheckTime = 0;
};

} // namespace varno
