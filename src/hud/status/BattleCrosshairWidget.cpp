/*
 * Hangs three widgets around the crosshair: a reload countdown, the magazine, and the fill that
 * runs before automatic fire. They share no state and are steered by events.
 * Battle_ReloadBtn_Start carries the seconds of the reload, shows the countdown and hides the
 * magazine, and Battle_ReloadBtn_Stop swaps them back. The auto-shoot events set a speed, which
 * UpdateFloat turns into fill frame by frame.
 */
#include "hud/status/BattleCrosshairWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/objects/Inventory.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "game/utility/Fighters.h"
#include "hud/status/Ammunition.h"
#include "ui/widget/DecimalTextWidget.h"

namespace varno {

DESCRIBE(BattleCrosshairWidget, UIComponent) {}
DESCRIBE(BattleCrosshairReloadWidget, UIComponent) {}
DESCRIBE(BattleCrosshairAmmoWidget, UIComponent) {}
DESCRIBE(BattleCrosshairAutoShootWidget, UIComponent) {}

bool BattleCrosshairWidget::Init() {
    AddWidget<BattleCrosshairReloadWidget>(EWidget::Reload);
    AddWidget<BattleCrosshairAmmoWidget>(EWidget::Ammo);
    AddWidget<BattleCrosshairAutoShootWidget>(EWidget::Fill);
    return true;
}

// ---- Reloading

bool BattleCrosshairReloadWidget::Init() {
    leftTimeWidget = AddWidget<DecimalTextWidget>(EWidget::Time, 1);
    for (const Ref<GameObject>& fill : Widget<GameObjectInventory>(EWidget::FillGroup)->m_items) {
        fills.push_back(fill->Get<Image>());
    }
    return true;
}

void BattleCrosshairReloadWidget::RegisterListener() {
    Listen(EventID::Battle_ReloadBtn_Start, [this](float seconds) {
        // Both are set together, so the fills start from a whole and shrink with curTime.
        curTime = totalTime = seconds;
        SetActive(true);
    });
    Listen(EventID::Battle_ReloadBtn_Stop, [this] { SetActive(false); });
}

void BattleCrosshairReloadWidget::UpdateFloat(float deltaTime) {
    // curTime goes below zero once and then rests there until the next start. With 0.01 s left, a
    // frame of 0.016 s makes it -0.006, which the text shows as 0.
    if (curTime < 0) return;
    curTime -= deltaTime;
    leftTimeWidget->SetValue(std::max(curTime, 0.0f));
    for (const Ref<Image>& fill : fills) fill->SetFillAmount(Fraction(curTime, totalTime));
}

// ---- The magazine

bool BattleCrosshairAmmoWidget::Init() {
    fillImage = Widget<Image>(EWidget::Fill);
    countText = Widget<Text>(EWidget::Count);
    return true;
}

void BattleCrosshairAmmoWidget::RegisterListener() {
    Listen(EventID::Battle_ReloadBtn_Start, [this] { SetActive(false); });
    Listen(EventID::Battle_ReloadBtn_Stop, [this] { SetActive(true); });
}

void BattleCrosshairAmmoWidget::OnFrame() {
    const JovBaseHotWeapon* firearm = FirearmInHand(JovUtility::GetHostFighter());
    // Without a firearm in hand, the last count stays as it was.
    if (!firearm) return;
    const int32_t clip = firearm->GetClip1(), room = firearm->GetAmmoPerMag();
    // The limit itself counts as low: of 30 rounds, 9 are red and 10 are white.
    const bool isLow = static_cast<float>(clip) <= static_cast<float>(room) * WarnRate;
    countText->SetString(NumericStringManager::GetNumber(clip));
    countText->SetColor(isLow ? Color{1, 0, 0} : Color{1, 1, 1});
    fillImage->SetFillAmount(Fraction(clip, room));
}

// ---- Waiting to fire

bool BattleCrosshairAutoShootWidget::Init() {
    fillImage = Widget<Image>(Object());
    fillImage->SetFillAmount(curFill);
    return true;
}

void BattleCrosshairAutoShootWidget::RegisterListener() {
    Listen(EventID::Battle_Crosshair_AutoShoot_Inc, &BattleCrosshairAutoShootWidget::Run);
    // Both events end in Run, which takes the speed as it comes. Its sign alone decides whether
    // the fill grows or shrinks.
    Listen(EventID::Battle_Crosshair_AutoShoot_Dec, &BattleCrosshairAutoShootWidget::Run);
    Listen(EventID::Battle_Crosshair_AutoShoot_Reset, &BattleCrosshairAutoShootWidget::Reset);
}

void BattleCrosshairAutoShootWidget::Run(float perSecond) {
    // curFill is left alone, so a change of direction goes on from where the fill stands. Only
    // Reset takes it back to 0.
    speed = perSecond;
    SetActive(true);
}

void BattleCrosshairAutoShootWidget::Reset() {
    speed = curFill = 0;
    fillImage->SetFillAmount(0);
    SetActive(false);
}

void BattleCrosshairAutoShootWidget::UpdateFloat(float deltaTime) {
    if (speed == 0) return;
    // The speed is in fill per second: at 2, a frame of 0.1 s adds 0.2.
    curFill += speed * deltaTime;
    fillImage->SetFillAmount(curFill);
}

} // namespace varno
