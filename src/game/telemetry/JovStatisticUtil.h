#pragma once

// Tells the servers what players do, as bare numbers. Whoever has something to report only broadcasts one of the
// StatisticsEvents; which record that makes, and how often, stands in JovStatisticUtilEvents.cpp.
//
//     EventManager::instance().BroadCast(EventID::EVT_OPEN_BIG_MAP);

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "core/time/JovStopWatch.h"
#include "game/telemetry/FightCache.h"

namespace varno {

enum class EEndFightReason {
    E_REASON_RETURN_TO_LOBBY,
    E_REASON_LEAVE_FIGHT,
    E_REASON_CANCEL_RECONNECT,
    E_REASON_FORCE
};

class JovStatisticUtil final : public Singleton<JovStatisticUtil> {
public:
    void BeginFight(const std::string& fightUUid);
    // Once a frame.
    void Update();
    void EndFight(EEndFightReason reason);

    // He jumps by his own choice.
    void SetHasPushedParachuteButton() { cache.Set(EFlag::E_FLG_ON_PARACHUTE_BUTTON_PUSHED); }
    // After a lost link the fight's clock goes on from the server's, in milliseconds.
    void SetBattleElapsedTime(int32_t time);

private:
    void Init() override;
    void UnInit() override { subscriptions.Clear(); }
    void ListenToTitanMatches();

    void OnParachute();
    void OnParachuteLanded();
    void OnLoadingStep(int32_t step);
    void OnMovementFromJoystick(int32_t timesReborn);
    void CheckMovement();

    // In any state, on the link that is asked for.
    void SendClientLogInternal(int32_t logT, bool lobbySent);
    // Only during a fight: on its link, or on the lobby's while that is down.
    void SendClientLog(int32_t logT);
    bool IsFirstTime(EFlag flag);

    bool IsBattleLasted() const { return m_battleTimer.isStarted(); }
    float elapsedTimeInSecs() const { return static_cast<float>(m_battleTimer.ElapsedTime()) / 1000; }

    FightCache cache;
    JovStopWatch m_battleTimer;
    Subscriptions subscriptions;
};

} // namespace varno
