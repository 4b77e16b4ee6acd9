/*
 * Follows the server's level-up slot through the states idle, upgrading and paused. TakeSlot
 * copies the slot and sets the end time, UpdateTime works out the seconds left twice a second, and
 * OnFrame answers zero with requests to finish. When the slot comes back empty, Finish resets
 * everything and DelayFinishUpgrade offers the next level. Listeners rely on the order: the slot
 * is taken over before the start is broadcast, and miUid is already 0 when the end is.
 */
#include "economy/levelup/TFUpgradeQueueManager.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/OwnedItem.h"
#include "economy/levelup/TFBaseUpgradePanel.h"
#include "engine/base/Log.h"
#include "engine/time/Time.h"
#include "lobby/match/LobbyPanelNew.h"
#include "net/session/requests/LevelUpRequests.h"
#include "protocol/models/LevelUpStationPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFUpgradeQueueManager, Component) {}

namespace {

const pb::CurrentLevelUpSlotDTO& ServersSlot() { return *Models().LevelUpStationPM()->currentLevelUp; }

} // namespace

void TFUpgradeQueueManager::Init() {
    using Self = TFUpgradeQueueManager;
    subscriptions.Listen(ProxyModelIndex::LevelUpStationPM_currentLevelUp, this, &Self::OnRecieveUpgrade);
    subscriptions.Listen(ProxyModelIndex::LevelUpStationPM_failTrigger, this, &Self::OnHandleError);
    // Either may come after the login, and both come again with a restored link.
    subscriptions.Listen(ProxyModelIndex::LevelUpStationPM, this, &Self::OnRecieveStation);
    subscriptions.Listen(ProxyModelIndex::PilotPM, this, &Self::FindUpgradeObject);
    CallEvery(0, 0.5f, [this] { UpdateTime(); });
}

void TFUpgradeQueueManager::InitData() {
    StopRoutines();
    // Set even for an empty slot, which OnFrame turns back to idle. For a level-up with no seconds
    // left, this state is what makes OnFrame ask for its end.
    meState = E_STATE::E_UPGRADE;
    miRemainsTime = 0;
    mfIdleTick = 0;
    TakeSlot();
}

void TFUpgradeQueueManager::OnRecieveStation() {
    // Read first, because Finish and InitData both overwrite the state. Without it a restored link
    // would end the pause.
    const bool wasPaused = meState == E_STATE::E_PAUSE;
    // The server no longer runs the item followed here, so its end is told before the new slot is
    // taken.
    if (miUid > 0 && miUid != ServersSlot().leveluptragetuid()) Finish();
    InitData();
    if (wasPaused) SetPause(true);
}

void TFUpgradeQueueManager::OnRecieveUpgrade() {
    if (ServersSlot().leveluptragetuid() != 0) return TakeSlot();
    Log::Info("Recieve Complete Upgrade! ");
    // Copied because Finish clears miUid. The routine starts after Finish, whose StopRoutines
    // would otherwise end it.
    const int32_t type = miType, uid = miUid;
    Finish();
    if (uid > 0) StartRoutine(DelayFinishUpgrade(type, uid));
}

void TFUpgradeQueueManager::TakeSlot() {
    miUid = ServersSlot().leveluptragetuid();
    miType = ServersSlot().leveluptype();
    SetCompleteTime(ServersSlot().remaintimesecond());
    if (miUid <= 0) return;
    FindUpgradeObject();
    EventManager::instance().BroadCast(EventID::TF_RECEIVE_UPGRADE_START, int32_t{miType}, int32_t{miUid});
}

void TFUpgradeQueueManager::Finish() {
    StopRoutines();
    meState = E_STATE::E_IDLE;
    miRemainsTime = 0;
    mfIdleTick = 0;
    WaitingPanel::TryClose(WaitingID::UpgradeFinish);
    // Listeners get the old uid while miUid is already 0, so IsUpgrading is false for them.
    EventManager::instance().BroadCast(EventID::TF_RECEIVE_UPGRADE_FINISH, int32_t{miType}, std::exchange(miUid, 0));
}

void TFUpgradeQueueManager::OnHandleError(const ProxyModelUpdateEvent& event) {
    WaitingPanel::TryClose(WaitingID::UpgradeFinish);
    const Shared<const pb::LevelUpFailTriggerDTO> failure = event.attachData.Get<pb::LevelUpFailTriggerDTO>();
    // Code 0 means success and not a failure.
    if (!failure || failure->errorcode() == 0) return Log::Info("Complete Upgrade! ");
    if (miUid < 1)
        return Log::Error("Uid in upgrade queue is not equal. {}", failure->levelupdata().leveluptragetuid());

    Log::Error("Upgrade Error: {}", failure->errorcode());
    const Row codes = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    // The request came too early by the server's count. The repeats stop, and the server's seconds
    // replace the device's.
    if (failure->errorcode() == codes->LevelUpTimeNotEnough()) {
        StopRoutines();
        const int32_t left = failure->levelupdata().remaintimesecond();
        SetCompleteTime(left);
        EventManager::instance().BroadCast(EventID::TF_RECEIVE_UPGRADE_ERROR, left);
    } else if (failure->errorcode() == codes->LackGoldRecharge()) {
        StopRoutines();
        EventManager::instance().BroadCast(EventID::TF_RECEIVE_UPGRADE_ERROR, failure->cash1());
    }
}

void TFUpgradeQueueManager::FindUpgradeObject() {
    if (miUid <= 0) return;
    // If the item is not found, mUpgradeCtx keeps what it had. The listener on PilotPM tries again
    // when the pilot's data comes.
    if (const std::optional<OwnedItem> item = OwnedItem::InSlot(miType, miUid)) {
        mUpgradeCtx = {item->nameId, item->lv, item->rid, item->consume ? item->consume->Time : 0};
    }
}

void TFUpgradeQueueManager::SetCompleteTime(int32_t iSec) {
    mCompleteTime = Time::UtcTicks();
    // Below one second neither the state nor miRemainsTime changes, so an idle manager stays idle.
    if (iSec < 1) return;
    mCompleteTime += iSec * Time::TicksPerSecond;
    miRemainsTime = iSec;
    meState = E_STATE::E_UPGRADE;
}

void TFUpgradeQueueManager::SetPause(bool bPause) {
    // Idle stays idle, so ending a pause cannot start a count when nothing runs.
    if (meState != E_STATE::E_IDLE) meState = bPause ? E_STATE::E_PAUSE : E_STATE::E_UPGRADE;
}

void TFUpgradeQueueManager::UpdateTime() {
    if (meState != E_STATE::E_UPGRADE) return;
    // Measured against the stored end, so time spent in a pause is made up at the next update.
    // Rounding up shows 0.2 seconds as 1, and 0 comes only once the end is reached.
    const double seconds = static_cast<double>(mCompleteTime - Time::UtcTicks()) / Time::TicksPerSecond;
    miRemainsTime = std::max(0, ToInteger(std::ceil(seconds)));
}

bool TFUpgradeQueueManager::IsOfWeapon() const { return miType != pb::TITAN && miType != pb::PILOT_EQUIPMENT; }

float TFUpgradeQueueManager::GetProgress() const {
    // With 30 of 120 seconds left the share is 0.25. A miMaxTime of 0 also ends here, before it
    // could be a divisor.
    if (!IsUpgrading() || miRemainsTime >= mUpgradeCtx.miMaxTime) return 1;
    return static_cast<float>(miRemainsTime) / static_cast<float>(mUpgradeCtx.miMaxTime);
}

void TFUpgradeQueueManager::OnFrame() {
    // Going idle first lets this happen once per count. RepeatSendFinish then asks at once and
    // again after one and two seconds, unless StopRoutines ends it.
    if (meState == E_STATE::E_UPGRADE && (miUid <= 0 || miRemainsTime <= 0)) {
        meState = E_STATE::E_IDLE;
        mfIdleTick = 0;
        if (miUid > 0) StartRoutine(RepeatSendFinish(3));
    } else if (meState == E_STATE::E_IDLE && ServersSlot().leveluptragetuid() >= 1) {
        // The request may have been lost with the link.
        mfIdleTick += Time::Delta();
        // While the server still holds the slot, another request goes out each time more than five
        // idle seconds have added up.
        if (mfIdleTick <= mfIdleCheck) return;
        mfIdleTick = 0;
        if (miRemainsTime < 1) SendFinishUpgrade(false);
    }
}

Routine TFUpgradeQueueManager::RepeatSendFinish(int32_t iCount) {
    for (; iCount > 0; --iCount) {
        SendFinishUpgrade(false);
        co_await Seconds(1);
    }
}

void TFUpgradeQueueManager::SendFinishUpgrade(bool bUsegold) {
    Log::Info("Send Complete Level Up: ");
    CompleteLevelUp(bUsegold);
    // The others go out by themselves, whatever the player is doing.
    if (bUsegold) WaitingPanel::TryOpen(WaitingID::UpgradeFinish);
}

// The item's new level may come a moment after the empty slot.
Routine TFUpgradeQueueManager::DelayFinishUpgrade(int32_t itype, int32_t uid) {
    co_await Seconds(0.1f);
    if (!FindScreen<LobbyPanelNew>()) co_return;
    // Looked up after the wait, so that the offer is built from the item's new level and price.
    if (const std::optional<OwnedItem> item = OwnedItem::InSlot(itype, uid)) TFBaseUpgradePanel::ShowNextLevel(*item);
}

} // namespace varno
