#pragma once

// One team mate: his number and name, his health, what he is at, and whether he has marked a place on the map.

#include "ui/UIComponent.h"

namespace varno {

class HealthBar;

class TeamMemberCell final : public UIComponent {
public:
    enum class EWidget { NameText, HpBarImage, StateRoot, SignalImage, NumText };
    // The children of StateRoot.
    enum class EStateWidget { None, Driving, Aid, Dead, Plane, OffLine };

    // It hides for somebody who is not in the battle.
    void SetPlayer(int32_t uid);

    void OnFrame() override { ChangeState(StateOfPlayer()); }

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshHp();
    EStateWidget StateOfPlayer() const;
    void ChangeState(EStateWidget widget);
    void OnSignalDraw(int32_t uid, Vec2 posScale);

    int32_t playerId = 0;
    Ref<HealthBar> hpBar;
    std::optional<EStateWidget> curState;
};

} // namespace varno
