#pragma once

#include "ui/UIBase.h"

namespace varno {

// How good the link to the lobby is, as one of three icons.
class WifiPanel final : public UIBase<WifiPanel> {
public:
    enum class EWidget { High, Mid, Low };

    static constexpr EWidget StateOf(int32_t pingMs) {
        return pingMs <= 100 ? EWidget::High : pingMs <= 200 ? EWidget::Mid : EWidget::Low;
    }

private:
    static constexpr float REFRESS_TIME = 3;

    void SetUIObject() override;
    void Refress() override;
};

} // namespace varno
