#include "economy/chips/gacha/WaferGacyaSelectBtn.h"

#include "core/text/NumericStringManager.h"
#include "data/UISpriteUtility.h"
#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/model/WaferUtility.h"
#include "economy/money/CashCheckTools.h"
#include "engine/ui/Image.h"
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
    Widget<Image>(EWidget::Icon)->SetSprite(UISpriteUtility::GetItemSprite(info->costId));
    Widget<Text>(EWidget::Count)->SetString(NumericStringManager::GetNumber(info->costCount));
}

void WaferGacyaSelectBtn::OnClicked() {
    if (!WaferUtility::CheckCanGacya()) return;
    EventManager::instance().BroadCast(btnInfo->logEventId);
    CashCheckTools::CheckCash(btnInfo->costId, btnInfo->costCount, {this, [info = btnInfo] { Roll(info); }});
}

void WaferGacyaSelectBtn::Roll(const Shared<WaferGacyaSelectBtnInfo>& info) {
    JovCommoncmd::SendWaferGacya(info->type);
    EventManager::instance().BroadCast(EventID::WaferGacya_Start, info);
}

} // namespace varno
