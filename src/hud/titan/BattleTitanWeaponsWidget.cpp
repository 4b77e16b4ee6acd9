/*
 * Shows the weapons in slots 0 and 1 of the host's titan, one in each cell. RefreshWidget finds
 * the weapon and sets its pictures, in Init and at each Titan_Weapon_Update of that titan. OnFrame
 * then only reads the changing numbers from hotWeapon. A click does not switch anything here: it
 * sends a request.
 */
#include "hud/titan/BattleTitanWeaponsWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/ItemSprites.h"
#include "battle/titan/weapon/JovTitanThrowerWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "ui/widget/CountWidget.h"

namespace varno {

using TitanWeaponCell = BattleTitanWeaponsWidget::TitanWeaponCell;

DESCRIBE(BattleTitanWeaponsWidget, UIComponent) {}
DESCRIBE(TitanWeaponCell, UIComponent) {}

bool BattleTitanWeaponsWidget::Init() {
    // The cells stand for fixed slots. Which weapon is in use is shown by EnableImage and
    // DisableImage, and the cells do not trade places.
    AddWidget<TitanWeaponCell>(EWidget::CurCell, 0);
    AddWidget<TitanWeaponCell>(EWidget::OtherCell, 1);
    return true;
}

// ---- A cell

void TitanWeaponCell::Initialize(const Ref<UIWindow>& window, int32_t slot) {
    // The slot must be known before Init runs, since RefreshWidget looks up the weapon by it.
    weaponSlot = slot;
    UIComponent::Initialize(window);
}

bool TitanWeaponCell::Init() {
    ammoCount = AddWidget<CountWidget>(EWidget::AmmoText);
    iconImage = Widget<Image>(EWidget::IconImage);
    fillImage = Widget<Image>(EWidget::FillImage);
    OnClick(Object(), [this] { OnClicked(); });
    RefreshWidget();
    return true;
}

void TitanWeaponCell::RegisterListener() {
    Listen(EventID::Titan_Weapon_Update, [this](int32_t titanUid) {
        if (titanUid == JovUtility::GetPlayerTitanUid(JovUtility::GetHostPlayerId())) RefreshWidget();
    });
}

void TitanWeaponCell::RefreshWidget() {
    const Ref<JovAbstractPlayer> titan = JovUtility::GetPlayerTitanEntity(JovUtility::GetHostPlayerId());
    hotWeapon = titan ? titan->WeaponModule().GetWeapon(weaponSlot) : nullptr;
    // With no titan, or no weapon in this slot, the cell hides. hotWeapon is then null, which
    // OnFrame and OnClicked check for.
    SetActive(static_cast<bool>(hotWeapon));
    if (!hotWeapon) return;

    const bool isInUse = titan->WeaponModule().IsCurrentWeapon(hotWeapon);
    Widget(EWidget::EnableImage)->SetActive(isInUse);
    Widget(EWidget::DisableImage)->SetActive(!isInUse);
    const Shared<Sprite> outline = UISpriteUtility::GetWeaponSilhouetteSprite(hotWeapon->Rid());
    iconImage->SetSprite(outline);
    fillImage->SetSprite(outline);
    // A thrower shows its heat as a fill over the outline, any other weapon its ammunition as
    // numbers, so one display is switched off when the other is on.
    const bool heats = dynamic_cast<JovTitanThrowerWeapon*>(hotWeapon.Get());
    fillImage->SetEnabled(heats);
    heats ? ammoCount->Empty() : ammoCount->Recover();
}

void TitanWeaponCell::OnFrame() {
    constexpr Color normalColor{1, 0.5f, 0}, overheatColor{1, 0, 0};
    if (!hotWeapon) return;
    const int32_t clip = hotWeapon->GetClip1(), reserve = hotWeapon->GetRestAmmoCount();
    if (const auto* thrower = dynamic_cast<JovTitanThrowerWeapon*>(hotWeapon.Get())) {
        // The fill grows as the clip gets smaller: a clip of 30 with a reserve of 100 gives 70 /
        // 100 = 0.7.
        fillImage->SetFillAmount(Fraction(reserve - clip, reserve));
        fillImage->SetColor(thrower->weaponState() == E_THROWER_ST_OVERLOADED ? overheatColor : normalColor);
    } else {
        ammoCount->SetCur(clip);
        ammoCount->SetMax(reserve);
    }
}

void TitanWeaponCell::OnClicked() const {
    const Ref<JovAbstractPlayer> titan = hotWeapon ? hotWeapon->Owner() : nullptr;
    // A click on the weapon already in use sends nothing.
    if (titan && !titan->WeaponModule().IsCurrentWeapon(hotWeapon)) JovCommoncmd::SendChangeWeapon(*titan, weaponSlot);
}

} // namespace varno
