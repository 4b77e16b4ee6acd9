#include "lobby/shell/process/FirstGainWeaponGuideDialog.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "protocol/Messages.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(FirstGainWeaponGuideDialog, UIComponent) {}

bool FirstGainWeaponGuideDialog::Init() {
    OnClick(EWidget::ReturnBtn, &FirstGainWeaponGuideDialog::Dismiss);
    OnClick(EWidget::GotoBtn, &FirstGainWeaponGuideDialog::GoToMatch);
    return true;
}

void FirstGainWeaponGuideDialog::SetWeapon(int32_t rid) {
    const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(rid);
    if (!item) return Dismiss();
    Widget<LocalizationText>(EWidget::NameText)->SetId(item->nameId);
    SetSpriteByItemRid(Widget<UIImage>(EWidget::WeaponIcon), rid);
}

void FirstGainWeaponGuideDialog::Dismiss() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::FirstGainWeaponDialogEnd);
}

void FirstGainWeaponGuideDialog::GoToMatch() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::ReallyMatchStart, pb::TITAN_TEAM);
}

} // namespace varno
