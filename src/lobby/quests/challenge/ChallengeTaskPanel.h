// The page of the challenge: its days, the tasks of one of them, and the way to the chests.
#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ChallengeTashSlider;
class ChallengeTipsPanel;

class ChallengeTaskPanel final : public UIBase<ChallengeTaskPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ChallengeTaskPath;
    static constexpr Event openedBy = EventID::ChallengePanelOpen;
    enum class EWidget { RetBtn, Slider, DaysGrid, RewardGrid, Time, LastReward, Tips, Show };

    void SetActive(bool isActive) override;
    void Close() override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel();
    void RefressUI();

    Ref<ChallengeTashSlider> slider;
    Ref<UIGridAdapter> daysGrid, rewardGrid;
    Ref<ChallengeTipsPanel> tips;
};

} // namespace varno
