#include "lobby/shell/rewards/UpLevelPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "lobby/shell/rewards/UpLevelCell.h"
#include "net/session/requests/LoadoutRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {
namespace {

constexpr int32_t levelReachedText = 19405;
constexpr int32_t unlocksASkill = 1;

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
    Listen(EventID::LevelChangePanelOpen, &UpLevelPanel::OpenPanel);
    Listen(EventID::LevelPanelUnLocked, &UpLevelPanel::SetLevelLock);
    // Nobody closes it with the lobby's other windows, and it would lie over the match.
    Listen(EventID::Exit_Lobby, [this] { SetActive(false); });
}

void UpLevelPanel::SetLevelLock() {
    // A level from an earlier match may still wait, when the player went straight on to this one.
    if (stateLock == PanelLockState::BattleToLobby) return;
    stateLock = PanelLockState::Battle;
    lastLevel = Models().PlayerPM()->level + 1;
}

void UpLevelPanel::LevelUpTriger(const ProxyModelUpdateEvent& event) {
    if (stateLock != PanelLockState::Lobby) {
        stateLock = PanelLockState::BattleToLobby;
        return;
    }
    if (const auto levelUp = event.attachData.Get<pb::PlayerLevelUpDTO>()) lastLevel = levelUp->prelevel();
    OpenPanel();
}

bool UpLevelPanel::GetCanOpen() {
    if (stateLock == PanelLockState::Battle) stateLock = PanelLockState::Lobby;
    return stateLock == PanelLockState::BattleToLobby;
}

void UpLevelPanel::OpenPanel() {
    SetLevel(std::max(Models().PlayerPM()->level, 1));
    stateLock = PanelLockState::Lobby;
}

void UpLevelPanel::SetLevel(int32_t level) {
    std::vector<Shared<LocalReward>> rewards, unlocks;
    // By the rows and not by the numbers between the two, which are the server's and may be anything.
    for (const auto& [passed, row] : StaticDataManager::instance().GetPlayerLevelInfoMap()) {
        if (passed < std::max(lastLevel, 0) || passed > level) continue;
        for (const fbs::UnLock* unlock : Each(row->UnlockFunction())) {
            unlocks.push_back(RewardOfItem(unlock->RID(), 0));
            CheckUnLockSkill(unlock->UnLockType(), unlock->RID());
        }
        for (const fbs::PropsReward* prop : Each(row->UpgradeProps())) AddUp(rewards, prop->DropID(), prop->Count());
    }
    lastLevel = std::max(lastLevel, level + 1);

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
