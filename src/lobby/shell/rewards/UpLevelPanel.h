#pragma once

// Announces a new level with what it brings. One that was gained where nobody could hear of it, in a match, without a
// link or before the game was closed, is announced when the player is back.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ProxyModelUpdateEvent;

class UpLevelPanel final : public UIBase<UpLevelPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::upLevelPath;
    enum class EWidget { Title, Reward, Unlocked, Next, UnlockedContain };

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }

    // Whether there is a level to announce.
    static bool GetCanOpen();

private:
    enum class PanelLockState { Battle, Lobby };

    void SetUIObject() override;
    void RegisterListener() override;

    void SetLevelLock(PanelLockState to);
    void LevelUpTriger(const ProxyModelUpdateEvent& event);
    void OpenPanel();
    void SetLevel(int32_t level);
    void CheckUnLockSkill(int32_t unLockType, int32_t rid);
    void OnNext();

    Ref<UIGridAdapter> rewardGrid, unlockedGrid;
    PanelLockState stateLock = PanelLockState::Lobby;
    bool isSend = false;
};

} // namespace varno
