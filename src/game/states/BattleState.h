#pragma once

// The application during a match. The battle starts when the map is loaded and the server has said so, in whichever
// order. On the way out it takes down all that the battle has set up, so that the lobby finds nothing of it.

#include "battle/player/HostEventListener.h"
#include "battle/signal/BattleSignalSystem.h"
#include "battle/zone/DamageAreaSystem.h"
#include "core/StateMachine.h"
#include "core/events/Subscriptions.h"

namespace varno {

class BattleLoader;

class BattleState final : public State {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    // Looks whether the server has started the match, and if so sets mbSceneStart.
    void NoticeSceneStart();

    bool mbSceneStart = false;

private:
    void OnSceneStatusUpdate();
    static void BattleStart();

    // The way out, in this order.
    void StopSystems();
    static void EmptyTheWorld();
    static void CloseTheLink();
    static void DropWhatWasKept();

    Ref<BattleLoader> mLoader;
    HostEventListener hostListener;
    std::optional<DamageAreaSystem> damageAreaSystem; // in a battle royale
    BattleSignalSystem signalSystem;
    Subscriptions subscriptions;
    bool mbInitBattle = false;
};

} // namespace varno
