/*
 * Opens the choice of tutorials unless the matching check stops the click, and sets its dot from
 * two saved settings.
 */
#include "lobby/guide/GuideBtn.h"

#include "core/settings/SettingManager.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/guide/BeforeGuide.h"

namespace varno {

DESCRIBE(GuideBtn, UIComponent) {}

bool GuideBtn::Init() {
    OnClick(Object(), [] {
        if (JovUtility::CheckAndWarnMatching()) return;
        OpenScreen<BeforeGuide>();
    });
    const SettingManager& settings = SettingManager::instance();
    // One tutorial is enough: with that on foot done and the titan's not, the dot is already
    // hidden.
    const bool hasLearnt =
        settings.GetBool(ESettingType::SurviveGuideComplete) || settings.GetBool(ESettingType::TitanGuideComplete);
    Widget(EWidget::RedPoint)->SetActive(!hasLearnt);
    return true;
}

} // namespace varno
