#pragma once

// The shop of the battle royale: eight kinds of things, and a preview of the one that is touched. It sells nothing, for
// the servers know no request to buy here. The pilot and the skills that were chosen are sent on leaving.
//
//     OpenScreen<ShopPanel>(); // it appears when the server has repeated the digest of its offers

#include "core/events/EventID.h"
#include "economy/money/ShopCash.h"
#include "economy/shop/model/EShopItemType.h"
#include "engine/ui/Rectangle.h"
#include "protocol/Messages.h"
#include "ui/SavingPanel.h"

#include <optional>

namespace varno {

class ShopDescWidget;
class ShopItemBase;
class ShopPriceWidget;
class ShopTypeListWidget;

class ShopPanel final : public SavingPanel {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/ShopPanel";
    static constexpr Event openedBy = EventID::ShopPanel_Opened;
    enum class EWidget {
        ReturnBtn,
        ItemGrid,
        TypeList,
        SubTypeList,
        DescWidget, // has a window of its own
        PriceRoot,
        CurCountText,
        MaxCountText,
        BuyPanel,
        GridView,
        DescripCont,
        AgentGrid
    };

    // The preview is drawn over it.
    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;
    void Close() override;

    // For a template with one button to buy, in place of one for each price.
    void OnBuyBtnClicked();

private:
    bool Init() override;
    void RegisterListener() override;
    void OnEndOfInit() override;
    void RemoveListener() override;

    void UpdateMd5();
    void RealActive(bool isActive);

    void OnShopSubTypeSelected(EShopItemType type);
    void OnShopTypeSelected(EShopItemType type);
    void ShowGrid();
    void OnItemSelected(const Shared<ShopItemBase>& item);
    void ShowBonus();
    void UpdatePanel();
    void ShowCounts();
    void ShowPreview();

    void BuyUseCash(const pb::CashDTO* cash);
    void AskToBuy(ShopCash::CashType type, int32_t price, int32_t cashNameId);
    void OnReturnBtnClicked();
    void Save() override;

    Ref<ShopTypeListWidget> typeListWidget;
    Ref<UIGridAdapter> gridAdapter;
    Ref<UIGridAdapter> agentGridAdapter;
    Ref<ShopDescWidget> descWidget;
    Ref<ShopPriceWidget> priceWidget;
    // As the template has it, below the parachutes' tabs.
    Ref<Rectangle> gridView;
    Vec2 defaultHeight{};
    Vec2 defaultAnchor{};

    Shared<ShopItemBase> selectedInfo;
    EShopItemType selectedTypeIndex = EShopItemType::None;
    std::optional<std::string> cachedMd5;
    // An opening waits for the digest no longer than its spinner turns.
    double waitsUntil = 0;
};

} // namespace varno
