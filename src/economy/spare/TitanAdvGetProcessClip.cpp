/*
 * Opens the titan offer for the fight mode that the base class has cached, and ends the step when
 * TitanAdvGet_Closed arrives.
 */
#include "economy/spare/TitanAdvGetProcessClip.h"

#include "economy/shop/titans/TitanAdvGetPop.h"
#include "protocol/models/TeamPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

TitanAdvGetProcessClip::TitanAdvGetProcessClip() {
    subscriptions.Listen(EventID::TitanAdvGet_Closed, this, [this] { End(); });
}

bool TitanAdvGetProcessClip::CanStart() {
    // A team list that is empty or holds one member counts as alone.
    return CacheFightModeProcessClip::CanStart() && Models().TeamPM()->member.Count() < 2;
}

void TitanAdvGetProcessClip::OnStartClip() {
    CacheFightModeProcessClip::OnStartClip();
    TitanAdvGetPop::OpenPanelCheck(cachedFightMode);
}

} // namespace varno
