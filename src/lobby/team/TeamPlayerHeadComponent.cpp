/*
 * Shows one member's name and marks, and opens or shuts the tip at a touch. Refress runs at each
 * change of the team, while isTipShow outlasts it, so an open tip stays open for the same member.
 */
#include "lobby/team/TeamPlayerHeadComponent.h"

#include "engine/ui/Text.h"
#include "lobby/team/TeamMateContainer.h"
#include "lobby/team/TeamTipComponet.h"

namespace varno {

DESCRIBE(TeamPlayerHeadComponent, UIComponent) {}

bool TeamPlayerHeadComponent::Init() {
    tip = AddWidget<TeamTipComponet>(EWidget::Tip);
    OnClick(EWidget::HeadMale, &TeamPlayerHeadComponent::ClickHead);
    OnClick(EWidget::HeadFeMale, &TeamPlayerHeadComponent::ClickHead);
    return true;
}

void TeamPlayerHeadComponent::Refress(const Shared<TeamPlayer>& member) {
    // A tip that was opened for one member must not come to lie under the finger for the next.
    const int32_t uid = member ? member->GetUniqueID() : 0;
    // Uid 7 followed by 7 keeps the tip as it is; 7 followed by 9, or by an empty place, which
    // counts as 0, shuts it.
    if (std::exchange(shownUid, uid) != uid) isTipShow = false;

    SetActive(member != nullptr);
    if (!member) return;
    Widget<Text>(EWidget::Title)->SetString(member->name);
    Widget(EWidget::Flag)->SetActive(member->isLeader);
    Widget(EWidget::ReadyCheck)->SetActive(member->isReady && !TeamMateContainer::GetInstance().IsSoloTeam());
    Widget(EWidget::HeadMale)->SetActive(member->gender == 0);
    Widget(EWidget::HeadFeMale)->SetActive(member->gender != 0);
    // The member goes in first, so that the buttons fit by the time the tip shows.
    tip->Refress(member);
    tip->SetActive(isTipShow);
}

void TeamPlayerHeadComponent::ClickHead() {
    isTipShow = !isTipShow;
    tip->SetActive(isTipShow);
}

} // namespace varno
