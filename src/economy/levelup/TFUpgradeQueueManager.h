#pragma once

// The one level-up that the player can have running. The server owns it; this counts its time down on the device's
// clock, asks for its end when that has come, and tells the screens: TF_RECEIVE_UPGRADE_START, _FINISH and _ERROR.
//
//     const TFUpgradeQueueManager& queue = TFUpgradeQueueManager::instance();
//     if (queue.IsUpgrading(uid)) bar->SetValue(1 - queue.GetProgress());

#include "core/MonoSingleton.h"
#include "core/events/Subscriptions.h"
#include "engine/time/Routine.h"

namespace varno {

class ProxyModelUpdateEvent;

class TFUpgradeQueueManager final : public MonoSingleton<TFUpgradeQueueManager> {
public:
    // What the screens show of the item.
    struct TFUpgradeCtx {
        int32_t miNameId = 0;
        int32_t miLv = 0; // that it rises from
        int32_t miRid = 0;
        int32_t miMaxTime = 0; // seconds, from start to end
    };

    // At each login.
    void InitData();
    // Outside of the lobby nothing is counted or asked for. The time runs all the same.
    void SetPause(bool bPause);

    bool IsUpgrading() const { return meState == E_STATE::E_UPGRADE && miUid > 0; }
    bool IsUpgrading(int32_t uid) const { return IsUpgrading() && miUid == uid; }
    int32_t GetRemainTime() const { return miRemainsTime; }
    // The share that is still to run: 1 at the start, and while nothing runs.
    float GetProgress() const;

    void SendFinishUpgrade(bool bUsegold);

    void OnFrame() override;

    // Of the item; 0 without one.
    int32_t miUid = 0;
    // A LevelUpSlotENUM.
    int32_t miType = 0;
    TFUpgradeCtx mUpgradeCtx;

private:
    enum class E_STATE { E_IDLE, E_UPGRADE, E_PAUSE };
    static constexpr float mfIdleCheck = 5; // seconds

    void Init() override;
    void OnRecieveStation();
    void OnRecieveUpgrade();
    void OnHandleError(const ProxyModelUpdateEvent& event);
    void TakeSlot();
    void Finish();
    void FindUpgradeObject();
    void SetCompleteTime(int32_t iSec);
    void UpdateTime();
    Routine RepeatSendFinish(int32_t iCount);
    Routine DelayFinishUpgrade(int32_t itype, int32_t uid);

    E_STATE meState = E_STATE::E_IDLE;
    int32_t miRemainsTime = 0;
    int64_t mCompleteTime = 0; // UTC ticks
    float mfIdleTick = 0;
    Subscriptions subscriptions;
};

} // namespace varno
