/*
 * Puts the stored place and scale of one control onto its object, at initialisation and again
 * whenever an editor announces a save. The mode of the running match picks the screen whose
 * setting is read for widgetType.
 */
#include "hud/layout/BattleUISetLoader.h"

#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "game/utility/FightMode.h"

namespace varno {

DESCRIBE(BattleUISetLoader, UIComponent) { fields("widgetType", &BattleUISetLoader::widgetType); }

bool BattleUISetLoader::Init() {
    OnApplyChange();
    return true;
}

void BattleUISetLoader::RegisterListener() {
    Listen(EventID::BattleUISetPanel_ApplyChange, &BattleUISetLoader::OnApplyChange);
}

void BattleUISetLoader::OnApplyChange() {
    const EBattleType screen = JovUtility::IsTitanMode() ? EBattleType::Titan : EBattleType::Survival;
    SettingManager::instance().LoadUI(LayoutSetting(screen, widgetType), Object());
}

} // namespace varno
