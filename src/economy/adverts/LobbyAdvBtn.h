// Offers money for watching a video, so many times a day and with a pause between two. The terms are the server's; the
// button is only there while all of them hold.
#pragma once

#include "ui/UIComponent.h"

#include <bitset>

namespace varno {

class LobbyAdvBtn final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { TimeText, RewardCountText, Btn, EnableRoot, LeftText };

    void SetAlwaysHide(bool hide) { SetEnableFlag(FinalVisible, !hide); }
    // Otherwise it shows how long the pause lasts.
    void SetHideInCd(bool hide);

    void OnClicked();
    // A task leads to the video also while there is none, and then the player is told why.
    void OnClickedInTask();
    void UpdateFloat(float deltaTime) override;

private:
    enum EEnableFlag {
        Proxy,        // the server makes the offer
        AdvSystem,    // a video is ready
        LimitCount,   // some are left today
        FinalVisible, // the host wants it
        Cd,           // it does not hide for a pause
        Count
    };

    bool Init() override;
    void RegisterListener() override;
    void SetEnableFlag(EEnableFlag flag, bool value);
    // With which the server would refuse a video now, or 0.
    int32_t ErrorToExpect() const;
    void OnAdvDataUpdate();
    void UpdateReward();
    void UpdateLeftTime();
    void RefreshLeftTimeText();
    void OnAdvResultUpdate();

    std::bitset<Count> enableFlags;
    int32_t maxCount = 0;
    int32_t rewardCount = 0;
    bool hideInCd = false;
    float leftTime = 0;  // of the pause
    int32_t preTime = 0; // the second that is shown
    float curCheckTime = 0;
    // A video paid something else than was promised, so the terms have changed.
    static inline bool needSendFetch = false;
};

} // namespace varno
