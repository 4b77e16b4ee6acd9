/*
 * Hands each pool of the context to its own widget once, in Init, and announces itself as the top
 * widget when its open event comes.
 */
#include "economy/chips/gacha/WaferGacyaSelectWidget.h"

#include "economy/chips/gacha/WaferGacyaAdvBtn.h"
#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/gacha/WaferGacyaSelectGroupWidget.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferGacyaSelectWidget, UIComponent) {}

bool WaferGacyaSelectWidget::Init() {
    AddWidget<WaferGacyaSelectGroupWidget>(EWidget::SilverRoot)->Set(WaferGacyaContext::Get().silverInfo);
    AddWidget<WaferGacyaSelectGroupWidget>(EWidget::GoldRoot)->Set(WaferGacyaContext::Get().goldInfo);
    AddWidget<WaferGacyaAdvBtn>(EWidget::AdvBtn);
    OnClick(EWidget::EquipBtn, EventID::WaferEquip_Open);
    return true;
}

void WaferGacyaSelectWidget::RegisterListener() {
    Listen(EventID::WaferGacya_SelectWidget_Open, [this] {
        // The roll screen sends the same event with itself when a roll starts, so neither screen
        // has to know the other.
        EventManager::instance().BroadCast(EventID::WaferPanel_TopWidget_Changed, Ref<UIComponent>(this));
    });
}

} // namespace varno
