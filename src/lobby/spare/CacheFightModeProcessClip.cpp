/*
 * Each ready event stores its mode and lets the clip start once; a later event before that start
 * replaces the mode.
 */
#include "lobby/spare/CacheFightModeProcessClip.h"

#include "core/events/EventManager.h"

namespace varno {

CacheFightModeProcessClip::CacheFightModeProcessClip() {
    subscriptions.Listen(EventID::CacheFightModeClip_Ready, this, [this](pb::FightMode mode) {
        isCached = true;
        cachedFightMode = mode;
    });
}

} // namespace varno
