#pragma once

// The backpack's tab: how much more it holds at its level, and what the next one would add.

#include "ui/UIBase.h"

namespace varno {

class UpBackPackPanel final : public UIBase<UpBackPackPanel> {
public:
    enum class EWidget { NowNum, TotalText, NextText, NextLvObj, MaxText, BagNum };

    void Refress() override;

private:
    void RegisterListener() override;
    void BagLevelUpdate();
    void ChangeShowNum();
};

} // namespace varno
