#include "game/clock/JovAsyncClient.h"

#include "core/values/BattleTuning.h"
#include "engine/base/Log.h"
#include "engine/object/Class.h"
#include "game/clock/JovFrameSync.h"
#include "game/clock/JovPhysics.h"
#include "game/clock/ProcessReconnect.h"
#include "game/commands/JovLocalEventService.h"
#include "game/commands/JovUsercmdGenerator.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "net/link/JovPeerPool.h"
#include "protocol/FlatMessage.h"
#include "protocol/JovCrypt.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "common_protocol_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

namespace {
// Milliseconds. A longer stall is made up for by a jump of the clock.
constexpr int32_t longestStep = 100;
constexpr int32_t longestRoundTrip = 1000;
// A link that has been bad from the start is given up after fewer seconds of silence than others. However bad it is, as
// long as anything comes through, no other would be better.
constexpr float hopelessLossRatio = 0.9f;
constexpr float hopelessPing = 1000;
constexpr float hopelessSilence = 9;
} // namespace

DESCRIBE(JovAsyncClient, JovBaseNetworkClient) {}

JovAsyncClient::JovAsyncClient()
    : MonoSingleton({.start = common_fb::Channel::E_RAKNET_START_SYNC_TIME,
                     .sync = common_fb::Channel::E_RAKNET_SYNC_TIME,
                     .end = common_fb::Channel::E_RAKNET_PING_TIME}) {}

void JovAsyncClient::Init() {
    m_timer.Start();
    JovPhysics::CreateInstance();
}

void JovAsyncClient::UnInit() {
    GameUninit();
    if (std::exchange(m_peer, nullptr)) JovPeerPool::releasePeer(peerHandle());
}

// ---- One battle

void JovAsyncClient::GameInit() {
    if (std::exchange(m_hasGameLast, true)) return;
    const Shared<FightScenePM>& scene = Models().FightScenePM();
    m_clock.Wind(scene->battleConf->tickinterval(), scene->currentFrame, scene->currentServerTime);
    JovUsercmdGenerator::CreateInstance();
    JovFrameSync::instance().StartService();
    // What was measured while the map loaded says nothing about the link.
    if (m_pingMon) m_pingMon->Reset();
    // A lobby that was lost and found during the load has made a rejoin of this battle, after its link was opened.
    if (JovUtility::s_is_reconnect_to_battle) m_processDisconnection = true;
    if (IsConnected()) StartListening();
}

void JovAsyncClient::GameUninit() {
    if (!std::exchange(m_hasGameLast, false)) return;
    JovUsercmdGenerator::DestroyInstance();
    JovFrameSync::DestroyInstance();
    StopListening();
}

// ---- The link

void JovAsyncClient::OnPeerConnected() {
    JovBaseNetworkClient::OnPeerConnected();
    m_processDisconnection = JovUtility::s_is_reconnect_to_battle;
    if (m_hasGameLast) StartListening();
}

void JovAsyncClient::OnPeerDisconnected() {
    JovBaseNetworkClient::OnPeerDisconnected();
    if (!JovUsercmdGenerator::HasInstance()) return;
    JovUsercmdGenerator& generator = JovUsercmdGenerator::instance();
    generator.CleanUpAllUnackedPackets();
    generator.ResetLagStats();
    generator.Clear();
}

void JovAsyncClient::StartListening() {
    StopListening();
    RegisterDispatcher(fb::VarnoChannel::E_CMD1_SYNC, {this, &JovAsyncClient::OnServerSnapshotPacket});
    RegisterDispatcher(fb::VarnoChannel::E_SNAPSHOT_ACK, {this, &JovAsyncClient::OnClientSnapshotAck});
}

void JovAsyncClient::StopListening() {
    if (!m_peer) return;
    m_peer->DeregisterAllDispatchers(fb::VarnoChannel::E_CMD1_SYNC);
    m_peer->DeregisterAllDispatchers(fb::VarnoChannel::E_SNAPSHOT_ACK);
}

bool JovAsyncClient::IsLinkHopeless() const {
    if (!m_pingMon || m_peer->silence() < hopelessSilence) return false;
    return m_pingMon->pingLossRatio() >= hopelessLossRatio || m_pingMon->pingAvg() >= hopelessPing;
}

// ---- What comes in

void JovAsyncClient::OnServerSnapshotPacket(Packet& packet) {
    const std::span<uint8_t> bytes = packet.sizedData();
    if (bytes.empty()) return;
    JovCrypt::Decode(bytes);
    ByteReader reader(bytes);
    m_snapshot.read(reader);
    if (reader.Failed() || m_snapshot.ServerFrameNo < 0) return Log::Error("failure to unpack snapshot!");
    if (IsDoubtful(m_snapshot.ServerFrameNo)) return;

    m_clock.NoteSnapshot(m_snapshot.ServerFrameNo, m_snapshot.ServerTime);
    if (std::exchange(m_processDisconnection, false)) {
        JovStatisticUtil::instance().SetBattleElapsedTime(m_clock.tickInterval() * m_snapshot.ServerFrameNo);
        ProcessReconnect(m_snapshot);
    }
    if (!m_clock.gameInitialized()) {
        m_clock.Start();
        JovUsercmdGenerator::instance().CleanUnacknownledgedPackets(m_clock.gameFrame());
        JovUsercmdGenerator::instance().ResetLagStats();
    }
    JovFrameSync::instance().ProcessServerSnapshot(m_snapshot);
}

// After one with a broken number all others would look old, and nobody would move any more. A true leap is there in the
// next one too.
bool JovAsyncClient::IsDoubtful(int32_t frame) {
    const auto leapsFrom = [frame](int32_t known) { return frame - known > JovFrameSync::c_recv_window_size; };
    if (!m_clock.gameInitialized() || m_processDisconnection || !leapsFrom(m_clock.snapshotSequence())) return false;
    const int32_t doubted = std::exchange(m_doubtedFrame, frame);
    return frame < doubted || leapsFrom(doubted);
}

void JovAsyncClient::OnClientSnapshotAck(Packet& packet) {
    const fb::SnapshotAck* ack = packet.Get<fb::SnapshotAck>();
    if (!ack || !ack->FrameNumbers()) return;
    for (const int32_t frame : *ack->FrameNumbers()) JovUsercmdGenerator::instance().AcknownledgeReceivedPacket(frame);
}

// ---- The beat

void JovAsyncClient::OnFixedTick() {
    if (!m_hasGameLast) return;
    m_clock.Pass(m_timer.UpdateDelta(longestStep));
    if (!IsConnected() || !m_clock.gameInitialized()) return;
    if (IsLinkHopeless()) return Close();
    // An upload that was under way while the program stood still has taken as long as that.
    const int32_t roundTrip = std::min(JovUsercmdGenerator::instance().Rtt(), longestRoundTrip);
    // Of frames that are due together only the last is run, so that a slow device does not fall further behind.
    if (m_clock.Advance(ping(), roundTrip)) RunGameFrame();
}

void JovAsyncClient::RunGameFrame() {
    const int32_t frame = m_clock.gameFrame();
    JovUsercmdGenerator& generator = JovUsercmdGenerator::instance();
    JovLocalEventService::PushLocalEvents(frame);
    generator.BeginFrame();
    JovLocalEventService::ApplyLocalEvents(frame);
    JovLocalEventService::ParseLocalEvents2NetworkCmds(frame);
    JovLocalEventService::ReleaseLocalEvents(frame);
    generator.FillMovementCmd();
    JovPhysics::instance().Simulate(static_cast<float>(m_clock.tickInterval()) * 0.001f);
    generator.EndFrame();
    generator.Flush();
}

} // namespace varno
