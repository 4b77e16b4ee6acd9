// One day of the week of rewards for coming back.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

struct SignRewardInfo {
    int32_t count = 0;
    int32_t dropId = 0; // an item
    int32_t nameId = 0;
};

class SignRewardCell final : public UIComponent {
public:
    enum class EWidget { Icon, NameText, CountText, FinishRoot, SolidIcon, Light };

    void SetCell(const SignRewardInfo& info);
    void SetFinish(bool isTaken) { Widget(EWidget::FinishRoot)->SetActive(isTaken); }
    void SetCanClick(bool can);

private:
    bool Init() override;

    bool canClick = false;
};

} // namespace varno
