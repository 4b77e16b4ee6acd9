/*
 * A click goes through the checks, then Roll sends the request and announces the start by an
 * event, so the button needs to know neither the strip nor the answer.
 */
#include "economy/chips/gacha/WaferGacyaSelectBtn.h"

#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/model/WaferUtility.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/PriceTag.h"
#include "game/commands/JovCommoncmd.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(WaferGacyaSelectBtn, UIComponent) {}

bool WaferGacyaSelectBtn::Init() {
    OnClick(Object(), &WaferGacyaSelectBtn::OnClicked);
    return true;
}

void WaferGacyaSelectBtn::SetInfo(const Shared<WaferGacyaSelectBtnInfo>& info) {
    btnInfo = info;
    Widget<LocalizationText>(EWidget::Text)->SetId(info->textId);
    PriceTag::Show(Widget<Image>(EWidget::Icon), Widget<Text>(EWidget::Count), info->costId, info->costCount);
}

void WaferGacyaSelectBtn::OnClicked() {
    if (!WaferUtility::CheckCanGacya()) return;
    // Sent before the cash check, so it counts clicks and not rolls.
    EventManager::instance().BroadCast(btnInfo->logEventId);
    // The lambda keeps its own hold on the info, so a SetInfo in the meantime does not change what
    // is rolled.
    CashCheckTools::CheckCash(btnInfo->costId, btnInfo->costCount, {this, [info = btnInfo] { Roll(info); }});
}

void WaferGacyaSelectBtn::Roll(const Shared<WaferGacyaSelectBtnInfo>& info) {
    JovCommoncmd::SendWaferGacya(info->type);
    EventManager::instance().BroadCast(EventID::WaferGacya_Start, info);
}

} // namespace varno
