#pragma once

// After his first titan match the server gives a newcomer another weapon for his titan, pulls a trigger, and he is sent
// to the lobby to be shown it. Of a link that was away then, only the whole model brings the trigger, and keeps it from
// then on.

namespace varno {

class ProxyModelUpdateEvent;

bool BringsFirstWeapon(const ProxyModelUpdateEvent& wholePilot);

} // namespace varno
