/*
 * Decides whether a record goes out and on which link, and works out the records that depend on
 * time or distance. The battle timer doubles as the sign that a fight is on: BeginFight starts it,
 * EndFight stops it, and SendClientLog sends nothing without it. The cache's flags hold back
 * repeats of first-time records and are stored along with the next record sent in the fight.
 */
#include "game/telemetry/JovStatisticUtil.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/platform/Preferences.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/FightMode.h"
#include "net/link/Packet.h"
#include "net/session/JovLobbyClient.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

// The records of a measure follow each other, one for each limit. Beyond the last there is none.
std::optional<int32_t> BucketOf(float measure, std::initializer_list<float> limits, pb::ClientLogType first) {
    // The limits must ascend, and each belongs to its own bucket. With 120, 285, 540 and 650, a
    // measure of 120 gives the first record, 300 gives the third and 700 gives none.
    const auto limit = std::ranges::lower_bound(limits, measure);
    if (limit == limits.end()) return {};
    return first + static_cast<int32_t>(limit - limits.begin());
}

// Height is left out: a fall straight down counts as no distance.
float LevelDistance(Vec3 a, Vec3 b) { return glm::length(Vec2(a.x - b.x, a.z - b.z)); }

// Looked up each time, since one who rejoins is another entity. None without a body.
Ref<JovAbstractPlayer> EmbodiedHost() {
    if (!JovPlayerManager::HasInstance()) return {};
    const Ref<JovPlayerHandle>& handle = JovPlayerManager::instance().HostPlayer();
    const Ref<JovAbstractPlayer> host = handle ? handle->playerEntity() : nullptr;
    return host && host->playerController() ? host : nullptr;
}

} // namespace

// ---- A fight

void JovStatisticUtil::BeginFight(const std::string& fightUUid) {
    const bool isTheSame = cache.Open(fightUUid);
    // A second call for the running fight must not set its clock back. After a restart the fight
    // may be known but no timer runs, so one is started.
    if (isTheSame && IsBattleLasted()) return;
    m_battleTimer = {};
    m_battleTimer.Start();
}

void JovStatisticUtil::SetBattleElapsedTime(int32_t time) {
    if (!IsBattleLasted()) return;
    m_battleTimer.Reset();
    m_battleTimer.baseTicks = time;
    m_battleTimer.Start();
}

void JovStatisticUtil::Update() {
    if (!IsBattleLasted()) return;
    if (!JovUtility::IsTitanMode()) CheckMovement();
    Preferences::FlushBeside();
}

void JovStatisticUtil::EndFight(EEndFightReason reason) {
    if (!IsBattleLasted()) return;
    // By EEndFightReason.
    constexpr pb::ClientLogType reasons[] = {pb::FORCE_LEAVE_FIGHT_FROM_SUPPORT_PANEL, pb::LEAVE_FIGHT_FROM_COMMAND,
                                             pb::CANCEL_FOR_RETURNING_TO_A_EXISTED_BATTLE};
    // E_REASON_FORCE has no entry in the table, so this test also keeps the index within it. A new
    // reason needs its record at the same position.
    if (reason != EEndFightReason::E_REASON_FORCE) SendClientLogInternal(reasons[static_cast<size_t>(reason)], true);
    if (const auto length = BucketOf(elapsedTimeInSecs(), {120, 285, 540, 650}, pb::RETURN_LOBBY_WITHIN_120_SECS)) {
        SendClientLogInternal(*length, true);
    }
    // Stopped last: the length above is read from the timer, and the flags are saved only while it
    // runs.
    m_battleTimer.Stop();
}

// ---- The way down, and the first steps

void JovStatisticUtil::OnParachute() {
    const Ref<JovAbstractPlayer> host = EmbodiedHost();
    if (!host || !IsBattleLasted()) return;
    const bool byChoice = cache.Has(EFlag::E_FLG_ON_PARACHUTE_BUTTON_PUSHED);
    SendClientLog(byChoice ? pb::PARACHUTE : pb::FORCE_PARACHUTING);
    cache.SetParachutePos(host->playerController()->footPosition());
    const auto when = BucketOf(elapsedTimeInSecs(), {10, 20, 30, 40, 50, 65}, pb::PARACHUTING_WITHIN_10_SECS);
    // The time is reported only for a jump of his own choice. At 12 seconds the limit is 20, which
    // gives the second record of the row.
    if (byChoice && when) SendClientLog(*when);
}

void JovStatisticUtil::OnParachuteLanded() {
    const Ref<JovAbstractPlayer> host = EmbodiedHost();
    if (!host || !IsBattleLasted()) return;
    // Stored before the glide is measured, and later the point from which CheckMovement measures
    // his way.
    cache.SetLandedPoint(host->playerController()->footPosition());
    SendClientLog(pb::PARACHUTING_LANDED);
    const float glided = LevelDistance(cache.parachutePos(), cache.landedPoint());
    if (const auto far = BucketOf(glided, {100, 300, 500, 750}, pb::PARACHUTING_WITHIN_DIST_100_METERS)) {
        SendClientLog(*far);
    }
}

void JovStatisticUtil::CheckMovement() {
    // One who rejoins is not in his place before the first snapshot.
    if (!JovAsyncClient::instance().gameInitialized()) return;
    const Ref<JovAbstractPlayer> host = EmbodiedHost();
    if (!host || host->gameState != E_PLAYER_GS_IN_GAME || host->playerState() == E_PLAYER_ST_PARACHUTING) return;
    const float way = LevelDistance(host->playerController()->footPosition(), cache.landedPoint());
    // The distance is tested first because IsFirstTime sets the flag as it asks. The other way
    // round, a frame in which he stands still would use up the record.
    if (way > 1 && IsFirstTime(EFlag::E_FLG_HAS_MOVEMENT)) SendClientLog(pb::FIRST_TIME_MOVEMENT_BEHAVIOR);
    if (way >= 100 && IsFirstTime(EFlag::E_FLG_HAS_MOVEMENT_MORE_THAN_100_METERS)) {
        SendClientLog(pb::MOVEMENT_MORE_THAN_100_METERS);
    }
}

// ---- Sending

bool JovStatisticUtil::IsFirstTime(EFlag flag) {
    if (cache.Has(flag)) return false;
    cache.Set(flag);
    return true;
}

void JovStatisticUtil::SendClientLog(int32_t logT) {
    if (IsBattleLasted()) SendClientLogInternal(logT, !JovAsyncClient::instance().IsConnected());
}

void JovStatisticUtil::SendClientLogInternal(int32_t logT, bool lobbySent) {
    Packet* packet = JovCommoncmd::BuildRecordPacket(logT);
    // The record is the same on both links, but the lobby's takes it under a message id of its
    // own. Without a packet nothing is sent, yet the flags are still stored.
    if (packet && lobbySent) {
        packet->msgID = static_cast<uint16_t>(fb::VarnoChannel::E_CLIENT_CHECKPOINT);
        JovLobbyClient::instance().Send(packet, true);
    } else if (packet) {
        JovAsyncClient::instance().Send(packet, true);
    }
    // Before a fight has begun, the flags here are not those of the stored one, to which he may yet return.
    if (IsBattleLasted()) cache.SaveFlags();
}

} // namespace varno
