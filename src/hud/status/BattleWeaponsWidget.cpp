/*
 * Shows a player's two firearms in two cells of one class that differ in the flag given to
 * Initialize. SetPlayer resolves the handle to an entity, and RefreshWidget then picks the cell's
 * slot and sets its images. Weapon events of that entity refresh it again, OnFrame keeps the
 * ammunition current, and a click asks InputHandler for the other weapon.
 */
#include "hud/status/BattleWeaponsWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/ItemSprites.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/FightMode.h"
#include "hud/status/Ammunition.h"
#include "view/input/InputHandler.h"

namespace varno {

using WeaponCell = BattleWeaponsWidget::WeaponCell;

DESCRIBE(BattleWeaponsWidget, UIComponent) {}
DESCRIBE(WeaponCell, UIComponent) {}

bool BattleWeaponsWidget::Init() {
    curCell = AddWidget<WeaponCell>(EWidget::CurCell, true);
    otherCell = AddWidget<WeaponCell>(EWidget::OtherCell, false);
    return true;
}

void BattleWeaponsWidget::SetPlayer(const Ref<JovPlayerHandle>& player) {
    curCell->SetPlayer(player);
    otherCell->SetPlayer(player);
}

// ---- A cell

void WeaponCell::Initialize(const Ref<UIWindow>& window, bool isCurWeapon) {
    // Both fields are set before the base class takes over, so they are ready for whatever it
    // calls.
    isCurweapon = isCurWeapon;
    // A starting value, kept until a weapon from slot 1 or 2 is in hand.
    weaponSlot = isCurWeapon ? 1 : 2;
    UIComponent::Initialize(window);
}

bool WeaponCell::Init() {
    curAmmoText = Widget<Text>(EWidget::CurAmmo);
    maxAmmoText = Widget<Text>(EWidget::MaxAmmo);
    iconImage = Widget<Image>(EWidget::IconImage);
    OnClick(Object(), &WeaponCell::OnClicked);
    return true;
}

void WeaponCell::RegisterListener() {
    for (const auto id :
         {EventID::Actor_OtherWeapon_Pick, EventID::Actor_CurWeapon_Pick, EventID::Actor_CurWeapon_Changed}) {
        Listen(id, [this](int32_t uid) {
            // The events carry the uid of whoever changed weapons. The test for an owner also
            // matters because RefreshWidget dereferences it.
            if (owner && uid == owner->entityUid) RefreshWidget();
        });
    }
}

void WeaponCell::SetPlayer(const Ref<JovPlayerHandle>& player) {
    // A null handle clears the owner, which ends refreshes and clicks but leaves the cell looking
    // as it did.
    owner = player ? player->playerEntity() : nullptr;
    if (owner) RefreshWidget();
}

void WeaponCell::RefreshWidget() {
    const JovAbstractWeaponSystem& weapons = owner->WeaponModule();
    const int32_t inHand = weapons.GetCurrentWeaponSlotIndex();
    // 3 - inHand swaps 1 and 2: with slot 2 in hand, the first cell takes 2 and the other takes 1.
    // With another slot in hand both keep their numbers, which is how the first cell remembers the
    // firearm held last.
    if (inHand == 1 || inHand == 2) weaponSlot = isCurweapon ? inHand : 3 - inHand;

    const Ref<JovBaseCombatWeapon> weapon = weapons.GetWeapon(weaponSlot);
    iconImage->SetSprite(UISpriteUtility::GetWeaponSilhouetteSprite(weapon ? weapon->Rid() : 0));
    // The first cell is not always the active one: with neither firearm in hand, both show the
    // disabled image.
    Widget(EWidget::EnableImage)->SetActive(weapons.IsCurrentWeapon(weapon));
    Widget(EWidget::DisableImage)->SetActive(!weapons.IsCurrentWeapon(weapon));
    // For the keys of the two slots.
    Widget(EWidget::First)->SetActive(weaponSlot == 1);
    Widget(EWidget::Second)->SetActive(weaponSlot == 2);
    // An empty slot hides its cell, so the sprite asked for with rid 0 above is not seen.
    SetActive(static_cast<bool>(weapon));
}

void WeaponCell::OnFrame() {
    const JovBaseHotWeapon* firearm = FirearmIn(owner, weaponSlot);
    if (!firearm) return;
    // Read every frame, since none of the events listened to is about shots or reloading.
    const int32_t clip = firearm->GetClip1(), reserve = ReserveAmmo(owner, weaponSlot);
    curAmmoText->SetString(NumericStringManager::GetNumber(clip));
    maxAmmoText->SetString(NumericStringManager::GetNumber(reserve));
    // Red means nothing left at all: an empty clip with 30 in reserve stays white.
    if (JovUtility::IsTitanMode()) iconImage->SetColor(clip > 0 || reserve > 0 ? Color{1, 1, 1} : Color{1, 0, 0});
}

void WeaponCell::OnClicked() {
    // Compares with the slot in hand rather than with isCurweapon, so the first cell can also be
    // clicked to take its firearm back after something else was held.
    if (owner && owner->WeaponModule().GetCurrentWeaponSlotIndex() != weaponSlot) {
        InputHandler::instance().ChangeWeapon(weaponSlot);
    }
}

} // namespace varno
