/*
 * Binds the widgets of one pool to its data; Set needs a pool whose button list has two entries.
 */
#include "economy/chips/gacha/WaferGacyaSelectGroupWidget.h"

#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/gacha/WaferGacyaSelectBtn.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(WaferGacyaSelectGroupWidget, UIComponent) {}

void WaferGacyaSelectGroupWidget::Set(const WaferGacyaSelectGroupInfo& pool) {
    Widget<LocalizationText>(EWidget::NameText)->SetId(pool.nameId);
    AddWidget<WaferGacyaSelectBtn>(EWidget::GacyaBtn1)->SetInfo(pool.btnInfoList[0]);
    AddWidget<WaferGacyaSelectBtn>(EWidget::GacyaBtn2)->SetInfo(pool.btnInfoList[1]);
    // The list itself is passed on and not a copy, since the gain dialog knows a pool by its
    // pointer.
    OnClick(EWidget::DetailBtn, [contents = pool.libItemInfoList] {
        EventManager::instance().BroadCast(EventID::WaferGainDialog_Show, contents);
    });
}

} // namespace varno
