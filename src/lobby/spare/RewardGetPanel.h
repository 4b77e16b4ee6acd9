#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"
#include "ui/widget/LocalReward.h"

namespace varno {

// Rewards under a title and a line of explanation, for any screen that has some to announce.
class RewardGetPanel final : public UIBase<RewardGetPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::RewardGetPath;
    enum class EWidget { Title, CloseBtn, Desc, Grid, Confirm };

    static void OpenWithMultipleReward(int32_t titleId, int32_t descId, std::vector<Shared<LocalReward>> rewards);
    static void OpenWithOneReward(int32_t titleId, int32_t descId, Shared<LocalReward> reward) {
        OpenWithMultipleReward(titleId, descId, {std::move(reward)});
    }

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> grid;
};

} // namespace varno
