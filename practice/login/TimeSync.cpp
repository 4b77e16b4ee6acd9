/*
 * Measures a client's ping without keeping any state: the start message is answered with the
 * server's clock, the client sends that clock back on the sync channel, and its age becomes the
 * ping. The same exchange is registered for two separate sets of channels.
 */
#include "practice/GameServer.h"
#include "practice/Lessons.h"

#include "engine/time/Time.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace practice {

namespace {

void AnswerOn(GameServer& server, ChannelId start, ChannelId sync, ChannelId end) {
    server.On(start, [=](Client& client, const std::string&) {
        pb::TimeSyncDTO clock;
        clock.set_ticks(Time::UtcTicks());
        client.Send(sync, clock);
    });
    server.On(sync, [=](Client& client, const std::string& payload) {
        pb::TimeSyncDTO clock;
        if (!clock.ParseFromString(payload)) return;
        // Multiplying first keeps the fraction of a second: ticks worth half a second give 500.
        const int64_t milliseconds = (Time::UtcTicks() - clock.ticks()) * 1000 / Time::TicksPerSecond;
        pb::TimeSyncAckDTO result;
        // A ping of 0 would be no ping.
        result.set_ping(std::max(1, ToInteger<int32_t>(double(milliseconds))));
        client.Send(end, result);
    });
}

} // namespace

void LearnTimeSync(GameServer& server) {
    using enum common_fb::Channel;
    AnswerOn(server, E_START_SYNC_TIME, E_SYNC_TIME, E_PING_TIME);
    AnswerOn(server, E_RAKNET_START_SYNC_TIME, E_RAKNET_SYNC_TIME, E_RAKNET_PING_TIME);
}

} // namespace practice
