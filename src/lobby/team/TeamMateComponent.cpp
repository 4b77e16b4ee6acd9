/*
 * Switches one plate between two looks: a member brings up the title with the name and the tip,
 * while null brings up the shadow and the button for adding a player.
 */
#include "lobby/team/TeamMateComponent.h"

#include "engine/ui/Text.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/team/TeamMateContainer.h"
#include "lobby/team/TeamTipComponet.h"

namespace varno {

DESCRIBE(TeamMateComponent, UIComponent) {}

bool TeamMateComponent::Init() {
    tip = AddWidget<TeamTipComponet>(EWidget::Contain);
    OnClick(EWidget::AddPlayer, &FriendRootPanel::FriendClick);
    return true;
}

void TeamMateComponent::Refress(const Shared<TeamPlayer>& member) {
    const bool taken = member != nullptr;
    Widget(EWidget::TeamMate)->SetActive(!taken);
    Widget(EWidget::AddPlayer)->SetActive(!taken);
    Widget(EWidget::TitleContain)->SetActive(taken);
    tip->SetActive(taken);
    tip->Refress(member);
    // Null has no name to read, so the old text simply stays in place.
    if (taken) Widget<Text>(EWidget::Name)->SetString(member->name);
}

} // namespace varno
