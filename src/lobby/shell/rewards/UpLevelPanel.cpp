#include "lobby/shell/rewards/UpLevelPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/platform/Preferences.h"
#include "lobby/shell/rewards/UpLevelCell.h"
#include "net/session/requests/LoadoutRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <fmt/core.h>

#include <algorithm>

namespace varno {
namespace {

constexpr int32_t levelReachedText = 19405;
constexpr int32_t unlocksASkill = 1;

int32_t LevelNow() { return std::max(Models().PlayerPM()->level, 1); }

// The first level whose rewards this player has not been shown. The device remembers it; to who is new here only what
// he gains from now on is announced.
std::string NextLevelKey() { return fmt::format("NextLevel_{}", Models().PlayerPM()->uid); }
int32_t NextLevel() { return std::min(Preferences::GetInt(NextLevelKey(), INT32_MAX), LevelNow() + 1); }
void SetNextLevel(int32_t to) { Preferences::SetInt(NextLevelKey(), to); }

void AddUp(std::vector<Shared<LocalReward>>& rewards, int32_t rid, int32_t count) {
    const auto known = std::ranges::find(rewards, rid, [](const auto& reward) { return reward->GetUniqueID(); });
    if (known != rewards.end()) {
        (*known)->num += count;
    } else {
        rewards.push_back(RewardOfItem(rid, count));
    }
}

} // namespace

DESCRIBE(UpLevelPanel, UIComponent) {}

void UpLevelPanel::SetUIObject() {
    rewardGrid = AddGrid<UpLevelCell>(EWidget::Reward);
    unlockedGrid = AddGrid<UpLevelCell>(EWidget::Unlocked);
    OnClick(EWidget::Next, &UpLevelPanel::OnNext);
    SetActive(false);
}

void UpLevelPanel::RegisterListener() {
    Listen(ProxyModelIndex::PilotPM_playerLevelUpTrigger, &UpLevelPanel::LevelUpTriger);
    // The trigger may have been lost with the link.
    Listen(ProxyModelIndex::PlayerPM, [this] {
        if (stateLock == PanelLockState::Lobby && GetCanOpen()) OpenPanel();
    });
    Listen(EventID::LevelChangePanelOpen, &UpLevelPanel::OpenPanel);
    Listen(EventID::LevelPanelInit, [this] { SetLevelLock(PanelLockState::Lobby); });
    for (const auto& left : {EventID::Exit_Lobby, EventID::LevelPanelUnLocked}) {
        Listen(left, [this] { SetLevelLock(PanelLockState::Battle); });
    }
    SetLevelLock(PanelLockState::Lobby);
}

void UpLevelPanel::SetLevelLock(PanelLockState to) {
    stateLock = to;
    SetNextLevel(NextLevel());
    // Nobody closes it with the lobby's other windows, and it would lie over the match.
    SetActive(false);
}

void UpLevelPanel::LevelUpTriger(const ProxyModelUpdateEvent& event) {
    if (stateLock == PanelLockState::Battle) return;
    if (const auto levelUp = event.attachData.Get<pb::PlayerLevelUpDTO>()) {
        SetNextLevel(std::min(NextLevel(), levelUp->prelevel()));
    }
    OpenPanel();
}

bool UpLevelPanel::GetCanOpen() { return LevelNow() >= NextLevel(); }

void UpLevelPanel::OpenPanel() { SetLevel(LevelNow()); }

void UpLevelPanel::SetLevel(int32_t level) {
    std::vector<Shared<LocalReward>> rewards, unlocks;
    const int32_t firstLevel = std::max(NextLevel(), 0);
    // By the rows and not by the numbers between the two, which are the server's and may be anything.
    for (const auto& [passed, row] : StaticDataManager::instance().GetPlayerLevelInfoMap()) {
        if (passed < firstLevel || passed > level) continue;
        for (const fbs::UnLock* unlock : Each(row->UnlockFunction())) {
            unlocks.push_back(RewardOfItem(unlock->RID(), 0));
            CheckUnLockSkill(unlock->UnLockType(), unlock->RID());
        }
        for (const fbs::PropsReward* prop : Each(row->UpgradeProps())) AddUp(rewards, prop->DropID(), prop->Count());
    }
    SetNextLevel(std::max(firstLevel, level + 1));

    Widget<LocalizationText>(EWidget::Title)->Format(levelReachedText, {level});
    Widget(EWidget::UnlockedContain)->SetActive(!unlocks.empty());
    rewardGrid->Refresh(std::move(rewards));
    unlockedGrid->Refresh(std::move(unlocks));
    SetActive(true);
}

// A player's first skill is equipped unasked.
void UpLevelPanel::CheckUnLockSkill(int32_t unLockType, int32_t rid) {
    if (isSend || unLockType != unlocksASkill || Models().PlayerPM()->equipSkill > 0) return;
    SwitchTFxSkill(rid);
    isSend = true;
}

void UpLevelPanel::OnNext() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::LevelChangePanelClose);
}

} // namespace varno
