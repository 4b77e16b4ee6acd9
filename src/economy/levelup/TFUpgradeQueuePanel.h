#pragma once

// The running level-up, and three ways to end it sooner: gold, a video, items.

#include "economy/levelup/UpgradeClock.h"
#include "ui/UIComponent.h"

#include <optional>

namespace varno {

class TFUpgradeBuyButton;

class TFUpgradeQueuePanel final : public UIComponent {
public:
    enum class EWidget {
        GOLD_BTN,
        ADV_BTN,
        CLOSE_BTN,
        NAME_TEXT,
        LV_TEXT,
        TIME_TEXT,
        UPGRADE_PROCESS,
        SPEEDITEM_BTN,
        ICON_IMG,
        CANCEL_BTN,
        REDBG_IMG,
        RED_CLOSE,
        TITLE_TXT
    };

    // `bOtherUpgrading`: the player wanted to level up something else, and is told why he cannot.
    static void Open(bool bOtherUpgrading);

    void SetActive(bool isActive) override;
    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void Refresh();
    void ShowOffers();
    void CheckBtn();
    void OnGoldBuyClicked();
    void OnAdvClicked();
    void OnReturnBtnClicked();

    UpgradeClock clock;
    Ref<TFUpgradeBuyButton> mGoldBuy;
    std::optional<int32_t> miGoldNum;
};

} // namespace varno
