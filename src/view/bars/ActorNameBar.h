#pragma once

// The name over a pilot or a titan in a titan match, with bars for health and shield. An enemy pilot's health shows
// for a moment when the host hits him, an enemy titan's always.
//
//     ActorNameBar::CreateTo(figure, uid, true);

#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"

namespace varno {

class ActorBar;

class ActorNameBar final : public Component {
public:
    enum class EObj { NameText, HpBar, ShieldBar };
    static constexpr std::string_view resPath = "Exporter/Common/NameBar/ActorName";

    // It ends with its parent. For a titan, playerId is its driver and isActor false.
    static Ref<ActorNameBar> CreateTo(GameObject& parent, int32_t playerId, bool isActor);

    // Who takes somebody's place later has missed the battle's start.
    void OnFirstFrame() override { OnBattleStart(); }
    void OnFrame() override;

private:
    void Init(int32_t player, bool actor);
    void Listen();
    void OnBattleStart();
    void OnHit();
    void FaceCamera();
    void UpdateBars();
    // Whose health it shows.
    int32_t ShownUid() const { return isActor ? playerId : vehicleId; }

    Ref<ActorBar> hpBar, shieldBar;
    bool isActor = false;
    int32_t playerId = 0;
    int32_t vehicleId = 0; // his titan
    int32_t curHp = 0, maxHp = 0, curShield = 0, maxShield = 0;
    Subscriptions subscriptions;
};

} // namespace varno
