#pragma once

// The hat's tab: what its level earns the player, and what the next one would add.

#include "economy/shop/upgrade/UpHatContainerPanel.h"

namespace varno {

class UpHatPanel final : public UIBase<UpHatPanel> {
public:
    enum class EWidget {
        UpGrade,
        UpGradeLimit,
        NowGradeContain,
        UpGradeContain,
        GridCell1,
        GridCell2,
        NextLv,
        MaxText,
        HatNum
    };

    // With the bonus of the player's best hat, whichever he wears. None when there is no such level.
    static std::optional<UpHatInfo> GetHatInfo(int32_t level);

    void Refress() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void HatLevelUpdate();
    void ShowGain(const std::optional<UpHatInfo>& gain);
    void ChangeShowNum();

    Ref<UpHatContainerPanel> nowGrade;
    Ref<UpHatContainerPanel> upGrade;
    // Of the next level's rows, with room for one of the two about silver.
    Vec2 defautHeight{0};
};

} // namespace varno
