/*
 * Shows the ammunition of the firearm in one weapon slot. The name and whether the widget is seen
 * at all change only with the host's weapon update, while both counts are written anew in OnFrame.
 */
#include "hud/backpack/window/PackAmmoWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/Belongings.h"
#include "hud/status/Ammunition.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

DESCRIBE(PackAmmoWidget, UIComponent) {}

// The slot is stored first, because Init refreshes the widget by it.
void PackAmmoWidget::Initialize(const Ref<UIWindow>& window, int32_t slot) {
    weaponSlot = slot;
    UIComponent::Initialize(window);
}

bool PackAmmoWidget::Init() {
    nameText = Widget<Text>(EWidget::NameText);
    curCountText = Widget<Text>(EWidget::CurCountText);
    maxCountText = Widget<Text>(EWidget::MaxCountText);
    RefreshWidget();
    return true;
}

void PackAmmoWidget::RegisterListener() { Listen(EventID::HostActor_Weapon_Update, &PackAmmoWidget::RefreshWidget); }

void PackAmmoWidget::RefreshWidget() {
    const Ref<JovBaseHotWeapon> firearm = Belongings::FirearmIn(weaponSlot);
    // Without a firearm in the slot the widget hides, and the old name stays in the text until
    // there is one again.
    SetActive(bool(firearm));
    if (!firearm) return;
    const int32_t ammunition = ItemDataManager::instance().GetBulletRid(firearm->WeaponData()->meAmmo1Type);
    nameText->SetString(Belongings::NameOf(ammunition));
}

void PackAmmoWidget::OnFrame() {
    const Shared<WeaponPM> record = Belongings::RecordOf(weaponSlot);
    // The record can be missing, and then the magazine reads 0.
    curCountText->SetString(std::to_string(record ? record->rest_ammo : 0));
    maxCountText->SetString(std::to_string(ReserveAmmo(JovUtility::GetHostEntity(), weaponSlot)));
}

} // namespace varno
