#pragma once

// The result of a titan match, on two pages: what it pays, and how everybody has done.

#include "ui/UIComponent.h"

namespace varno {

class TitanSettlementPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Settlement/Prefabs/TitanSettlementPanel";
    enum class EWidget { StatisticRoot, RewardRoot, RewardToggle, StatToggle, ReturnBtn, WinLoseToggle, AgainBtn };

    void Show(bool offersAnother);

private:
    bool Init() override;
    void TurnTo(EWidget page);
    static void ReturnToLobby();
};

} // namespace varno
