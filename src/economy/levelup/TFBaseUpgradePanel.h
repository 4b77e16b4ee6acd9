#pragma once

// Starts the level-up of one item: for silver and time, or at once for gold. Titans, their weapons, the pilot's weapons
// and armour each have a window of their own, with its own title.
//
//     TFBaseUpgradePanel::Open(*OwnedItem::Find(ItemType::Titan, uid));

#include "economy/levelup/OwnedItem.h"
#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class TFBaseUpgradeInfo;
class TFUpgradeBuyButton;

class TFBaseUpgradePanel final : public UIComponent {
public:
    enum class EWidget { INFO, GOLD_BTN, SILVER_BTN, CLOSE_BTN, ICON_IMG, TITLE_TXT, Shield };

    static Ref<TFBaseUpgradePanel> Open(const OwnedItem& item, bool bUpgradeFinish = false);
    // After a level-up has ended: offers the next one, or closes its window when there is none.
    static void ShowNextLevel(const OwnedItem& item);

    // Passes the money check first. With `noCD` it is for gold.
    void SendUpgradeMsg(bool noCD);

    // None when there is no next level, or no price for it.
    std::optional<OwnedItem::Consume> mConsume;
    bool mbFromRecommended = false;

private:
    bool Init() override;
    void RegisterListener() override;
    void InitData(const OwnedItem& item, bool bUpgradeFinish);
    void ShowPrices();
    void OnSilverBuyClicked();
    void OnGoldBuyClicked();
    void OnReturnBtnClicked();
    void OnCloseWindow();
    void OnStartUpgrade();
    void OnReceivePilot();
    void SendAnalyzeData() const;

    OwnedItem shown;
    pb::LevelUpSlotENUM meSlot{};
    int32_t miDefaultTitle = 0;
    Ref<TFBaseUpgradeInfo> mBaseInfo;
    Ref<TFUpgradeBuyButton> mGoldBuy;
    Ref<TFUpgradeBuyButton> mSilverBuy;
};

} // namespace varno
