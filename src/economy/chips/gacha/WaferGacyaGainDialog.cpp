/*
 * Shows the list of prizes that comes with WaferGainDialog_Show and picks the title by where that
 * list comes from. Closing it tells the roll screen that its strip may drift again.
 */
#include "economy/chips/gacha/WaferGacyaGainDialog.h"

#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/gacha/WaferGacyaItemCell.h"
#include "lobby/LobbyEvents.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(WaferGacyaGainDialog, UIComponent) {}

namespace {
constexpr int32_t poolContentsTitle = 927040, winningsTitle = 927041;
}

bool WaferGacyaGainDialog::Init() {
    gridAdapter = AddGrid<WaferGacyaItemCell>(EWidget::Grid);
    OnClick(EWidget::ConfirmBtn, &WaferGacyaGainDialog::OnConfirmBtnClicked);
    return true;
}

void WaferGacyaGainDialog::RegisterListener() { Listen(EventID::WaferGainDialog_Show, &WaferGacyaGainDialog::Show); }

void WaferGacyaGainDialog::Show(const ElementList<WaferGacyaItemInfo>& items) {
    const WaferGacyaContext& pools = WaferGacyaContext::Get();
    // This asks whether it is the same list object, not whether the contents are alike. Winnings
    // arrive in a newly made list, so they do not pass for a pool even if they hold the same
    // entries.
    const bool isPool = items == pools.silverInfo.libItemInfoList || items == pools.goldInfo.libItemInfoList;
    Widget<LocalizationText>(EWidget::TitleText)->SetId(isPool ? poolContentsTitle : winningsTitle);
    SetActive(true);
    gridAdapter->Rewind();
    gridAdapter->Refresh(items);
}

void WaferGacyaGainDialog::OnConfirmBtnClicked() {
    EventManager::instance().BroadCast(EventID::WaferGacya_Ready_Gacya);
    SetActive(false);
}

} // namespace varno
