/*
 * Asks the server for statistics by a bare channel, and for a leaderboard by a message whose
 * section is fixed to Section1, so callers cannot choose another.
 */
#include "net/session/requests/BoardRequests.h"

#include "net/session/requests/SendRequest.h"

#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {

void FetchStatData() { SendRequest(fb::VarnoChannel::E_FETCH_STAT_DATA); }

void FetchLeaderboardData(pb::LeaderboardType board, bool needData) {
    pb::FetchLeaderboardDataParam param;
    param.set_needdata(needData);
    param.set_leaderboardtype(board);
    param.set_sectiontype(pb::Section1);
    SendRequest(fb::VarnoChannel::E_FETCH_LEADERBOARD_DATA, param);
}

} // namespace varno
