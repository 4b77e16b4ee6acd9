#pragma once

// After his death the host looks over the shoulders of his team mates, one after the other. When none of them is left,
// his result comes back.

#include "ui/UIComponent.h"

namespace varno {

class JovPlayerHandle;

class BattleWatchConsoleWidget final : public UIComponent {
public:
    enum class EWidget { PreBtn, NextBtn, QuitBtn };

    // The team mate at this place of JovPlayerManager's list. False when there is none, or he is dead.
    bool Watch(int32_t index);

private:
    bool Init() override;
    void RegisterListener() override;
    void FindWatchIndex();
    // The next one alive in that direction, 1 or -1.
    bool Step(int32_t direction);
    void OnWatchNextTeammate();
    void OnActorDead(int32_t uid);
    void OnDriveStateUpdate(int32_t playerUid, int32_t titanUid, bool isActive);

    int32_t watchIndex = 0;
    bool isStartWatch = false;
    Ref<JovPlayerHandle> watchPlayer;
};

} // namespace varno
