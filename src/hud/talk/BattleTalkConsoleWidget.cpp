/*
 * Prepares the shout panel and, in team mode, the button that opens it.
 */
#include "hud/talk/BattleTalkConsoleWidget.h"

#include "game/utility/Teams.h"
#include "hud/talk/ShoutPanel.h"
#include "hud/talk/ShoutRoot.h"

namespace varno {

DESCRIBE(BattleTalkConsoleWidget, UIComponent) {}

bool BattleTalkConsoleWidget::Init() {
    const Ref<ShoutPanel> shoutPanel = AddWidget<ShoutPanel>(EWidget::TalkPanel);
    const bool hasTeam = JovUtility::IsTeamMode();
    Widget(EWidget::TalkBtn)->SetActive(hasTeam);
    // ShoutRoot is added below this, so without a team no notices of shouts are shown either.
    if (!hasTeam) return true;
    AddWidget<ShoutRoot>(EWidget::TalkBtn);
    OnClick(EWidget::TalkBtn, [shoutPanel] { shoutPanel->SetActive(true); });
    return true;
}

} // namespace varno
