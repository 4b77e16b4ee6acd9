#pragma once

// What stands in for the pages of the support: it says what would be there.

#include "ui/UIBase.h"

namespace varno {

class SupportCard final : public UIBase<SupportCard> {
public:
    static constexpr std::string_view windowPath = "Services/SupportCard";
    enum class EWidget { TitleText, HintText, CloseBtn };

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }

    void Say(int32_t titleId, int32_t hintId);

private:
    void SetUIObject() override;
};

} // namespace varno
