/*
 * Redraws number, bar and text together from the player model whenever level or experience
 * changes.
 */
#include "lobby/shell/topbar/LevelSilider.h"

#include "data/StaticDataManager.h"
#include "engine/ui/control/Slider.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(LevelSilider, UIComponent) {}

void LevelSilider::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_level, &LevelSilider::Refress);
    Follow(ProxyModelIndex::PlayerPM_exp, &LevelSilider::Refress);
}

void LevelSilider::Refress() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    // A level below 1 is shown, and looked up in the table, as 1.
    const int32_t shown = std::max(player->level, 1);
    const int32_t need = StaticDataManager::instance().getPlayerLevelInfo(shown)->NeedEXP();

    Widget<Text>(EWidget::level)->SetString(std::to_string(shown));
    // A need of 0 means a full bar and MAX, and also keeps the division from running. With 150 of
    // 600 the bar stands at 0.25 and the text reads 150/600.
    Widget<Slider>(EWidget::expSlider)->SetValue(need ? static_cast<float>(player->exp) / static_cast<float>(need) : 1);
    Widget<LocalizationText>(EWidget::expDesc)->SetText(need ? FormatText("{0}/{1}", player->exp, need) : "MAX");
}

} // namespace varno
