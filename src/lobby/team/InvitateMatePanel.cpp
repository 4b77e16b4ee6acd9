/*
 * An event opens the card, OnFrame counts the time down, and both the buttons and the timeout end
 * in Answer. The inviter is not kept here but asked of TeamMateContainer at every step, so each
 * step has to cope with there being none.
 */
#include "lobby/team/InvitateMatePanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/DelayHide.h"
#include "engine/base/Numbers.h"
#include "engine/time/Time.h"
#include "lobby/match/MatchTexts.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/TeamRequests.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(InvitateMatePanel, UIComponent) {}

void InvitateMatePanel::SetUIObject() {
    content = Widget<LocalizationText>(EWidget::Content);
    JoinText = Widget<LocalizationText>(EWidget::JoinText);
    OnClick(EWidget::CancelBtn, [this] { Answer(false); });
    OnClick(EWidget::JoinBtn, [this] { Answer(true); });
    SetActive(false);
}

void InvitateMatePanel::RegisterListener() { Listen(openedBy, &InvitateMatePanel::OpenPanel); }

void InvitateMatePanel::OpenPanel() {
    // Starts afresh for each invitation; otherwise a second one would get only the time that the
    // first had left.
    TotalTime = secondsToAnswer;
    SetActive(true);
    Refress();
    DelayHide::ShieldUntilNoticed(*Widget(EWidget::Shield));
}

void InvitateMatePanel::Refress() {
    const Shared<TeamPlayer> inviter = TeamMateContainer::GetInstance().GetInvateMate();
    if (!inviter) return;
    content->Format(MatchTexts::invitesYou, {inviter->name});
    JoinText->SetId(MatchTexts::join);
    // With 42 seconds left, the label is the localized word followed by (42).
    JoinText->SetString(std::string(JoinText->LocalizationStr()) + "(" + std::to_string(ToInteger<int32_t>(TotalTime)) +
                        ")");
}

void InvitateMatePanel::OnFrame() {
    // The refusal comes at one second left, not at zero. If the inviter is gone, Answer sends
    // nothing and only hides the card.
    if (TotalTime <= 1 || !TeamMateContainer::GetInstance().GetInvateMate()) return Answer(false);
    const auto shown = ToInteger<int32_t>(TotalTime);
    TotalTime -= Time::Delta();
    // The texts are rebuilt only when the whole number changes, not on every frame.
    if (ToInteger<int32_t>(TotalTime) != shown) Refress();
}

void InvitateMatePanel::Answer(bool join) {
    if (const Shared<TeamPlayer> inviter = TeamMateContainer::GetInstance().GetInvateMate()) {
        AnswerTeamInvitation(inviter->teamID, inviter->GetUniqueID(), join);
        if (join) EventManager::instance().BroadCast(EventID::EVT_ACCEPT_FRIEND_TEAMING_INVITATION);
    }
    SetActive(false);
}

} // namespace varno
