/*
 * Shows one nearby thing as a row and turns touches on it into commands. SetCell keeps the record
 * in info, and both click handlers work from it, so a touch concerns the thing shown last. A touch
 * on the row first tries to mount the thing as an accessory and picks it up in the ordinary way
 * only if that fails. The signal button sends a mark to the team instead.
 */
#include "hud/backpack/nearby/PickItemCell.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSprites.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/values/GlobalDefine.h"
#include "engine/ui/control/Control.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/nearby/PickItemDetail.h"
#include "hud/backpack/nearby/PickItemInfo.h"

namespace varno {

DESCRIBE(PickItemCell, UICell) {}

bool PickItemCell::Init() {
    iconImage = Widget<Image>(EWidget::IconImage);
    nameText = Widget<Text>(EWidget::NameText);
    highlight = Widget(EWidget::Highlight);
    bulletWidget = AddWidget<PickCountDetail>(EWidget::BulletRoot);
    supplyWidget = AddWidget<PickCountDetail>(EWidget::SupplyRoot);
    weaponWidget = AddWidget<PickWeaponDetail>(EWidget::WeaponRoot);
    equipmentWidget = AddWidget<PickEquipmentDetail>(EWidget::EquipRoot);
    OnClick(Object(), &PickItemCell::OnItemClick);
    OnClick(EWidget::SignalBtn, &PickItemCell::OnSignalBtnClicked);
    return true;
}

void PickItemCell::SetCell(const ListItem& item) {
    info = item.Record<PickItemInfo>();
    nameText->SetString(Belongings::NameOf(info->rid));
    iconImage->SetSprite(UISpriteUtility::GetItemIconSprite(info->rid));
    highlight->SetActive(info->needHighlight);
    // Must be set with each record, since it differs with the thing: 0 for a gain, 3 for what
    // would only be exchanged.
    Object().Get<Control>()->pause = info->Pause();

    const ItemDataManager::E_TYPE kind = ItemDataManager::instance().GetItemTypeFromRid(info->rid);
    // Each detail is switched on or off at every call, so nothing is left over from the thing
    // shown before. A kind outside these four hides them all.
    for (const auto& [detail, itsKind] : {std::pair{bulletWidget, ItemDataManager::E_AMMO},
                                          {supplyWidget, ItemDataManager::E_SUPPLY},
                                          {weaponWidget, ItemDataManager::E_WEAPON},
                                          {equipmentWidget, ItemDataManager::E_EQUIPMENT}}) {
        detail->SetActive(kind == itsKind);
        if (kind == itsKind) detail->Show(*info);
    }
}

void PickItemCell::OnItemClick() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    // Without a player nothing is sent. Otherwise exactly one of the two happens, mounting or
    // picking up.
    if (host && !AutoEquipComponent(*host)) info->PickUp(*host);
}

bool PickItemCell::AutoEquipComponent(JovAbstractPlayer& host) const {
    const auto* accessory = ItemDataManager::instance().GetData<JovWeaponComponentData>(info->rid);
    if (!accessory) return false;
    for (const int32_t slot : {Belongings::firstFirearmSlot, Belongings::secondFirearmSlot}) {
        if (!Belongings::Fits(*accessory, slot)) continue;
        // A taken place is passed over, not exchanged. If the first firearm already has an
        // accessory of this type and the second has none, it goes to slot 2; if both are taken,
        // the result is false and the thing is picked up like any other. The firearm needs no
        // check here, as Fits has found one.
        if (Belongings::FirearmIn(slot)->GetWeaponComponent(accessory->meType)) continue;
        info->Mount(host, slot, accessory->meType);
        return true;
    }
    return false;
}

void PickItemCell::OnSignalBtnClicked() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return;
    const Vec3 place = host->cachedTrans()->Position();
    // The mark lies where the player stands, on the ground plane of x and z, and as a share of
    // SceneLandSize: a quarter of that size along x is sent as 0.25.
    JovCommoncmd::SendMark(*host, ESignalBtnType::Item, Vec2(place.x, place.z) / GlobalDefine::SceneLandSize,
                           info->rid);
}

} // namespace varno
