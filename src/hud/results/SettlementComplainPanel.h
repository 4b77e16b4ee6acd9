#pragma once

// Reports a player of this match, for one or more reasons.

#include "ui/UIComponent.h"

#include <vector>

namespace varno {

class MultiToggle;

class SettlementComplainPanel final : public UIComponent {
public:
    enum class EWidget { Grid, ConfirmBtn, CancelBtn, NameText };

    void Show(int32_t uid);

private:
    bool Init() override;
    void RegisterListener() override;
    void Confirm();

    // By ReportType.
    std::vector<Ref<MultiToggle>> toggles;
    int32_t playerId = 0;
};

} // namespace varno
