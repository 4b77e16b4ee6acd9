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

} // namespace varno
