/*
 * Sends the requests around a match; queueing and reporting carry a message, the rest are a bare
 * channel.
 */
#include "net/session/requests/MatchRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void IWantFight(pb::ZoneType zone, pb::FightMode mode) {
    pb::IWantFightParam param;
    param.set_zone(zone);
    param.set_mode(mode);
    SendRequest(fb::VarnoChannel::E_I_WANT_FIGHT, param);
}

void CancelMatch() { SendRequest(fb::VarnoChannel::E_CANCEL_MATCH); }

void GiveUpCurrentFight() { SendRequest(fb::VarnoChannel::E_GIVE_UP_CURRENT_FIGHT); }

void FetchPlayerGameStatus() { SendRequest(fb::VarnoChannel::E_FETCH_PLAYER_GAME_STATUS); }

void FetchZoneStatus() { SendRequest(fb::VarnoChannel::E_FETCH_ZONE_STATUS); }

void ReportPlayer(int32_t playerUId, int32_t reasons, int32_t reporterUId, int32_t fightUId, int64_t fightUUId) {
    pb::ReportParam param;
    param.set_bereporteduid(playerUId);
    // The bits go out together as one number: reasons with bits 0 and 2 set are sent as 5.
    param.set_reporttype(reasons);
    param.set_reporteruid(reporterUId);
    param.set_fightuid(fightUId);
    // This id is 64 bits wide, unlike the others, and must not pass through an int32_t on its way
    // here.
    param.set_fightuuid(fightUUId);
    SendRequest(fb::VarnoChannel::E_REPORT, param);
}

} // namespace varno
