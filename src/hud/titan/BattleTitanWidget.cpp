/*
 * Builds the titan part of the battle HUD in Init and splits its layout on one answer, whether
 * this is a titan match. That answer decides if the player gets the call button and the team
 * widget or the button for getting off. Health, reload, weapons, toggles and camera button are
 * added either way, but UpdateShowMode then decides whether the two toggles can be seen.
 */
#include "hud/titan/BattleTitanWidget.h"

#include "core/settings/SettingManager.h"
#include "game/utility/FightMode.h"
#include "hud/controls/TitanReloadBtn.h"
#include "hud/drive/BattleDriveWidget.h"
#include "hud/scores/BattleTitanTeamWidget.h"
#include "hud/settings/SettingToggle.h"
#include "hud/titan/BattleTitanBtn.h"
#include "hud/titan/BattleTitanHpWidget.h"
#include "hud/titan/BattleTitanWeaponsWidget.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(BattleTitanWidget, UIComponent) {}

namespace {

void SwitchTitanCamera() {
    using enum ECameraStateType;
    CameraSystem& camera = CameraSystem::instance();
    const ECameraStateType state = camera.CameraStateType();
    // A touch swaps the two normal titan states, TitanNormal to TitanNormal2 and back. In any
    // other state it does nothing, so it can't break off a view that something else has set.
    if (state == TitanNormal || state == TitanNormal2)
        camera.ChangeState(state == TitanNormal ? TitanNormal2 : TitanNormal);
}

} // namespace

bool BattleTitanWidget::Init() {
    // In a battle royale he finds it, and may leave it. In a titan match he calls it, and stays.
    const bool isCalled = JovUtility::IsTitanMode();
    if (isCalled) AddWidget<BattleTitanBtn>(EWidget::TitanBtn);
    // The slot is switched both ways, so what the layout had on or off at first doesn't matter.
    Widget(EWidget::TitanBtn)->SetActive(isCalled);
    Widget(EWidget::BattleInfo)->SetActive(isCalled);
    if (isCalled) AddWidget<BattleTitanTeamWidget>(EWidget::BattleInfo);
    Widget(EWidget::LeaveBtn)->SetActive(!isCalled);
    OnClick(EWidget::LeaveBtn, [] { BattleDriveWidget::GetOff(); });

    AddWidget<BattleTitanHpWidget>(EWidget::HpWidget);
    AddWidget<TitanReloadBtn>(EWidget::ReloadBtn);
    AddWidget<BattleTitanWeaponsWidget>(EWidget::Weapons);
    const SettingManager& settings = SettingManager::instance();
    AddWidget<SettingToggle>(EWidget::Lock, settings.GetElement<SettingBool>(ESettingType::IsLockMode), true);
    AddWidget<SettingToggle>(EWidget::AutoShoot, settings.GetElement<SettingBool>(ESettingType::IsAutoShoot), true);
    OnClick(EWidget::CameraBtn, [] { SwitchTitanCamera(); });
    // Gives Lock and AutoShoot their first state; later changes of IsShowShootMode come through
    // RegisterListener.
    UpdateShowMode();
    return true;
}

void BattleTitanWidget::RegisterListener() {
    Listen(ESettingType::IsShowShootMode, &BattleTitanWidget::UpdateShowMode);
}

// Neither setting does anything in a battle royale.
void BattleTitanWidget::UpdateShowMode() {
    // Outside a titan match the setting isn't even read, so changing it there leaves both toggles
    // hidden.
    const bool shown = JovUtility::IsTitanMode() && SettingManager::instance().GetBool(ESettingType::IsShowShootMode);
    Widget(EWidget::Lock)->SetActive(shown);
    Widget(EWidget::AutoShoot)->SetActive(shown);
}

} // namespace varno
