#include "hud/results/FirstWeapon.h"

#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelUpdateEvent.h"

namespace varno {

bool BringsFirstWeapon(const ProxyModelUpdateEvent& wholePilot) {
    const auto before = wholePilot.oldValue.Get<PilotPM>(), now = wholePilot.updateObj.Get<PilotPM>();
    // Before the first one there is an empty model.
    return before && !before->titans.Empty() && now->newPlayer2thTitanFightTrigger &&
           !before->newPlayer2thTitanFightTrigger;
}

} // namespace varno
