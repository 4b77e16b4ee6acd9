#pragma once

#include "ui/UIBase.h"

namespace varno {

// The lobby's button for the month card. It glows while the player has one, and has a dot while gold waits there.
class MonthCardRoot final : public UIBase<MonthCardRoot> {
public:
    enum class EWidget { RedPoint, Effect };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void Refress() override;
};

} // namespace varno
