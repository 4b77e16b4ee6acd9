/*
 * Lists the chests of the challenge and, when the time has ended, offers a button for the top
 * active one. Refress redraws the grid and the button from ChallengeTaskFaced, and OnFrame calls
 * it when the time runs out. Apart from that, CheckUnlock compares the player's chips with the
 * last known counts and opens UnLockPanel for one that has just become complete.
 */
#include "lobby/quests/challenge/ChallengeTipsPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/shop/agents/UnLockPanel.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Button.h"
#include "lobby/quests/challenge/ChallengeCells.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "net/session/requests/QuestRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(ChallengeTipsPanel, UIComponent) {}

void ChallengeTipsPanel::SetUIObject() {
    grid = AddGrid<ChallengeTipsCell>(EWidget::Context);
    OnClick(EWidget::Close, [this] { SetActive(false); });
    OnClick(EWidget::ReceiveBtn, &ChallengeTipsPanel::ClickReceive);
    // Taken at the start, so that chips already complete by now do not pass for new ones at the
    // first update.
    dataDic = Models().PilotPM()->chips;
    SetActive(false);
}

void ChallengeTipsPanel::RegisterListener() {
    Listen(ProxyModelIndex::PilotPM_chips, &ChallengeTipsPanel::CheckUnlock);
    Listen(ProxyModelIndex::PlayerPM_challengeStartTimeSecond, &ChallengeTipsPanel::Refress);
}

void ChallengeTipsPanel::Refress() {
    const ChallengeTaskFaced& challenge = ChallengeTaskFaced::GetInstance();
    hasEnded = challenge.timeLocal.IsTimeEnd();
    grid->Refresh(challenge.getChallengeChest().GetAllElement());
    Widget(EWidget::ReceiveBtn)->SetActive(hasEnded && !ChallengeTaskFaced::IsOver());
    // Unclaimed tasks may still be enough for one, and a touch says so.
    const bool mayClaim = challenge.HasUnclaimedTask() || challenge.getChallengeChest().GetTopActiveChest();
    Widget<Button>(EWidget::ReceiveBtn)->SetInteractable(mayClaim);
    Widget(EWidget::Time)->SetActive(!hasEnded);
}

void ChallengeTipsPanel::OnFrame() {
    const LocalTime& time = ChallengeTaskFaced::GetInstance().timeLocal;
    // Comparing with the state on display keeps the full redraw to the moment of change, not every
    // frame.
    if (time.IsTimeEnd() != hasEnded) Refress();
    Widget<Text>(EWidget::Time)->SetString(time.GetRemainTimeOneParam());
}

void ChallengeTipsPanel::ClickReceive() {
    constexpr int32_t claimTasksFirst = 18366;
    const ChallengeTaskFaced& challenge = ChallengeTaskFaced::GetInstance();
    if (ChallengeTaskFaced::IsOver()) return;
    if (challenge.HasUnclaimedTask())
        return EventManager::instance().BroadCast(EventID::LobbyIdNotify, claimTasksFirst);
    if (const auto chest = challenge.getChallengeChest().GetTopActiveChest())
        GainChallengeChestReward(chest->GetUniqueID());
}

void ChallengeTipsPanel::CheckUnlock() {
    // The new counts are stored before the loop, so its early return still leaves them as the base
    // for the next update.
    const IntMap before = std::exchange(dataDic, Models().PilotPM()->chips);
    for (const auto& [rid, nowNum] : dataDic) {
        const Row piece = StaticDataManager::instance().getItemChip(rid);
        const int32_t* oldNum = before.Find(rid);
        // With a bound of 30, going from 28 to 30 passes and from 30 to 31 is skipped. A chip that
        // was absent before counts as below the bound.
        if (!piece || nowNum < piece->UpperBound() || (oldNum && *oldNum >= piece->UpperBound())) continue;
        OpenScreen<UnLockPanel>(piece->ExchangeItemRid());
        return;
    }
}

} // namespace varno
