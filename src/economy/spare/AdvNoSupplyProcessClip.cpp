/*
 * Opens a panel for a player who has no teammates, and ends the clip when AdvNoSupply_Closed
 * arrives. The base class must agree before it can start.
 */
#include "economy/spare/AdvNoSupplyProcessClip.h"

#include "economy/supply/AdvNoSupplyPanel.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "protocol/models/TeamPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

AdvNoSupplyProcessClip::AdvNoSupplyProcessClip() {
    subscriptions.Listen(EventID::AdvNoSupply_Closed, this, [this] { End(); });
}

bool AdvNoSupplyProcessClip::CanStart() {
    // An empty member list counts as being alone, just like a list of one.
    return CacheFightModeProcessClip::CanStart() && Models().TeamPM()->member.Count() < 2;
}

void AdvNoSupplyProcessClip::OnStartClip() {
    // The lobby has a button for only one of the titan modes.
    OpenScreen<AdvNoSupplyPanel>(AdvSupplyPanel::IsTitanModel(cachedFightMode) ? pb::TITAN_TEAM : cachedFightMode);
    CacheFightModeProcessClip::OnStartClip();
}

} // namespace varno
