#pragma once

// Announces a new level with what it brings. It lives on through matches, hidden, so that a level gained there is
// announced when the player is back.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ProxyModelUpdateEvent;

class UpLevelPanel final : public UIBase<UpLevelPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::upLevelPath;
    enum class EWidget { Title, Reward, Unlocked, Next, UnlockedContain };

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }

    // Back in the lobby: whether there is a level to announce.
    bool GetCanOpen();

private:
    enum class PanelLockState { Battle, Lobby, BattleToLobby };

    void SetUIObject() override;
    void RegisterListener() override;

    void SetLevelLock();
    void LevelUpTriger(const ProxyModelUpdateEvent& event);
    void OpenPanel();
    void SetLevel(int32_t level);
    void CheckUnLockSkill(int32_t unLockType, int32_t rid);
    void OnNext();

    Ref<UIGridAdapter> rewardGrid, unlockedGrid;
    PanelLockState stateLock = PanelLockState::Lobby;
    // The first level whose rewards have not been shown.
    int32_t lastLevel = 0;
    bool isSend = false;
};

} // namespace varno
