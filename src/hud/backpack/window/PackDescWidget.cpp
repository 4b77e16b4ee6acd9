/*
 * Describes the selected thing and turns its buttons into commands. The class of the cell's record
 * decides nearly everything: ShowButtons uses it to choose which buttons appear, and With uses it
 * again on a touch to choose what is sent. Each action reads the record at the time of the touch,
 * so it works on what the cell holds then. The drop button only broadcasts an event, which this
 * widget and the strip around it both hear.
 */
#include "hud/backpack/window/PackDescWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "engine/ui/control/Control.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/nearby/PickItemInfo.h"
#include "hud/backpack/window/PackEquipCell.h"
#include "hud/backpack/window/PackItemCell.h"
#include "hud/backpack/window/PackWeaponCell.h"
#include "hud/backpack/window/PackWeaponComponentCell.h"

namespace varno {

namespace {

// Tells whether a thing may go to a slot. An accessory is judged by its fit to the weapon there,
// whatever the slot. Otherwise a firearm slot takes things of type E_WEAPON, and the grenade slot
// takes grenades.
bool CanEquipTo(int32_t rid, int32_t weaponSlot) {
    const ItemDataManager& items = ItemDataManager::instance();
    if (const auto* accessory = items.GetData<JovWeaponComponentData>(rid))
        return Belongings::Fits(*accessory, weaponSlot);
    if (weaponSlot != Belongings::grenadeSlot) return items.GetItemTypeFromRid(rid) == ItemDataManager::E_WEAPON;
    const Ref<JovBaseCombatWeapon> thrower = Belongings::WeaponIn(weaponSlot);
    // Something must already be in the grenade slot, and be of another rid: with 5 there, 5 gets
    // no button and 6 does.
    return items.GetItemTypeFromRid(rid) == ItemDataManager::E_GRENADE && thrower && thrower->Rid() != rid;
}

// A firearm is picked up into a slot instead.
bool CanPick(ItemDataManager::E_TYPE kind) {
    using enum ItemDataManager::E_TYPE;
    return kind == E_AMMO || kind == E_WEAPON_COMPONENT || kind == E_SUPPLY || kind == E_EQUIPMENT || kind == E_GRENADE;
}

} // namespace

DESCRIBE(PackDescWidget, UIComponent) {}

bool PackDescWidget::Init() {
    nameText = Widget<Text>(EWidget::NameText);
    descText = Widget<Text>(EWidget::DescText);
    OnClick(EWidget::UseBtn, &PackDescWidget::Use);
    OnClick(EWidget::PickBtn, &PackDescWidget::Pick);
    OnClick(EWidget::EquipBtn, &PackDescWidget::SendEquipGrenade);
    OnClick(EWidget::EquipBtn1, [this] { SendEquip(Belongings::firstFirearmSlot); });
    OnClick(EWidget::EquipBtn2, [this] { SendEquip(Belongings::secondFirearmSlot); });
    OnClick(EWidget::UnEquipBtn, [this] { UnEquip(true); });
    OnClick(EWidget::DropBtn, EventID::PackPanel_DropBtn_Clicked);
    return true;
}

void PackDescWidget::RegisterListener() {
    Listen(EventID::PackPanel_Item_Selected, &PackDescWidget::OnItemSelected);
    Listen(EventID::PackPanel_DropBtn_Clicked, &PackDescWidget::Drop);
}

void PackDescWidget::OnItemSelected(const Ref<PackBaseCell>& cell) {
    selectedCell = cell;
    // The cell is stored even when this returns early, but the texts and buttons then stay as they
    // were.
    if (!cell || !cell->Info()) return;
    const int32_t rid = cell->Info()->rid;
    const ItemData* data = ItemDataManager::instance().GetData(rid);
    nameText->SetString(Belongings::NameOf(rid));
    descText->SetString(data ? data->msDescription : "");
    ShowButtons(rid);
}

void PackDescWidget::ShowButtons(int32_t rid) {
    const ItemDataManager::E_TYPE kind = ItemDataManager::instance().GetItemTypeFromRid(rid);
    // Info is a dynamic cast, so each of these holds only if the record is of that class.
    const bool carried = selectedCell->Info<PackItemCellInfo>();
    const PackPickCellInfo* nearby = selectedCell->Info<PackPickCellInfo>();
    // A supply in the backpack gets Use and Drop. A weapon lying nearby gets only the two firearm
    // slots, since CanPick refuses it and nearby things cannot be dropped.
    const std::pair<EWidget, bool> buttons[] = {
        {EWidget::UseBtn, carried && kind == ItemDataManager::E_SUPPLY},
        {EWidget::PickBtn, nearby && CanPick(kind)},
        {EWidget::DropBtn, !nearby},
        {EWidget::EquipBtn, carried && CanEquipTo(rid, Belongings::grenadeSlot)},
        {EWidget::EquipBtn1, (carried || nearby) && CanEquipTo(rid, Belongings::firstFirearmSlot)},
        {EWidget::EquipBtn2, (carried || nearby) && CanEquipTo(rid, Belongings::secondFirearmSlot)},
        {EWidget::UnEquipBtn, selectedCell->Info<PackWeaponComponentCellInfo>() != nullptr},
    };
    for (const auto& [button, shown] : buttons) Widget(button)->SetActive(shown);
    // The pause depends on the nearby item, so it is set anew with each such selection.
    if (nearby) Widget<Control>(EWidget::PickBtn)->pause = PickItemInfo(nearby->item).Pause();
}

// ---- The buttons

template<class Info, class Act> void PackDescWidget::With(Act act) const {
    // A record of another class is passed over silently. Callers rely on that and write several
    // With calls in a row, one for each class they can handle.
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const Info* info = selectedCell ? selectedCell->Info<Info>() : nullptr;
    if (host && info) act(*host, *info);
}

void PackDescWidget::Use() {
    With<PackItemCellInfo>([](auto& host, auto& info) { JovCommoncmd::SendUseItem(host, info.rid, -1); });
}

void PackDescWidget::Pick() {
    With<PackPickCellInfo>([](auto& host, auto& info) { info.item.PickUp(host); });
}

void PackDescWidget::SendEquip(int32_t weaponSlot) {
    const ItemDataManager& items = ItemDataManager::instance();
    // A nearby accessory is mounted straight onto the weapon in the slot, and a nearby weapon is
    // picked up into it.
    With<PackPickCellInfo>([&](auto& host, const PackPickCellInfo& info) {
        if (const auto* accessory = items.GetData<JovWeaponComponentData>(info.rid))
            info.item.Mount(host, weaponSlot, accessory->meType);
        else if (items.GetItemTypeFromRid(info.rid) == ItemDataManager::E_WEAPON)
            info.item.PickUp(host, weaponSlot);
    });
    // An accessory already in the backpack needs no picking up, so a command naming its rid, slot
    // and type is enough.
    With<PackItemCellInfo>([&](auto& host, const PackItemCellInfo& info) {
        if (const auto* accessory = items.GetData<JovWeaponComponentData>(info.rid))
            JovCommoncmd::SendEquipWeaponComponent(host, info.rid, 0, 0, 0, weaponSlot, int32_t(accessory->meType));
    });
}

void PackDescWidget::SendEquipGrenade() {
    With<PackItemCellInfo>([](auto& host, auto& info) { JovCommoncmd::SendEquipGrenade(host, info.rid); });
}

// Takes a mounted accessory off its weapon. The button passes true, and Drop passes false.
void PackDescWidget::UnEquip(bool isIntoBackpack) {
    With<PackWeaponComponentCellInfo>([&](auto& host, auto& info) {
        JovCommoncmd::SendUnEquipWeaponComponent(host, isIntoBackpack, info.weaponSlot, int32_t(info.accessoriesType));
    });
}

void PackDescWidget::Drop() {
    // Of a larger stack the PackDropWidget asks how many.
    With<PackItemCellInfo>([](auto& host, auto& info) {
        // With a count of 5 nothing is sent from here.
        if (info.count == 1) JovCommoncmd::SendDropItem(host, info.rid, 1);
    });
    With<PackWeaponCellInfo>([](auto& host, auto& info) {
        JovCommoncmd::SendDropWeapon(host, info.rid, fb::WeaponSlotType(info.weaponSlot));
    });
    With<PackEquipCellInfo>(
        [](auto& host, auto& info) { JovCommoncmd::SendDropEquip(host, info.rid, info.equipSlot); });
    // Does nothing unless the selected cell is that of a mounted accessory, so it can follow the
    // others without a check.
    UnEquip(false);
}

} // namespace varno
