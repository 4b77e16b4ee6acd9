#pragma once

// Says what a level-up at once takes and what its gold is made of, and asks.

#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class TFBaseUpgradePanel;

class TFUpgradeGoldCompletePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::TFPrompt2PanelPath;
    enum class EWidget {
        OK_BTN,
        CLOSE_BTN,
        GOLDSILVER_TEXT,
        GOLDTIME_TEXT,
        GOLDALL_TEXT,
        TIME_TEXT,
        SILVER_TEXT,
        SILVERALL_TEXT
    };

    // Of a panel that has a price.
    void InitData(const Ref<TFBaseUpgradePanel>& panel);

private:
    bool Init() override;
    void RegisterListener() override;
    void OnOKClicked();
    void SuccessUpgrade();
    void OnFinishUpgrade();
    void ReturnBtnClicked();

    Ref<TFBaseUpgradePanel> mBaseUpgradePanel;
};

} // namespace varno
