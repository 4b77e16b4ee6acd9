/*
 * Picture and name are filled in once, at Init, while the level is left to a hosted LevelSilider
 * that redraws itself.
 */
#include "lobby/shell/topbar/HeadShotPanel.h"

#include "core/events/EventID.h"
#include "engine/ui/Text.h"
#include "lobby/shell/topbar/LevelSilider.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(HeadShotPanel, UIComponent) {}

bool HeadShotPanel::Init() {
    AddWidget<LevelSilider>(EWidget::EXP);
    OnClick(Object(), EventID::TFPersonOpen);

    const Shared<PlayerPM>& player = Models().PlayerPM();
    // Gender 0 turns on the male icon and every other value the female one, so one of them is on.
    Widget(EWidget::MaleIcon)->SetActive(player->gender == 0);
    Widget(EWidget::FemaleIcon)->SetActive(player->gender != 0);
    Widget<Text>(EWidget::NameText)->SetString(player->nickname);
    return true;
}

} // namespace varno
