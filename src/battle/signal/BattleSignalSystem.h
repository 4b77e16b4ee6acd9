#pragma once

// Tells the maps, the compass and the notices what the team signals, and every frame where everybody is.

#include "core/events/Subscriptions.h"

namespace varno {

class BattleSignalSystem final : public Trackable {
public:
    void Init();
    void Uninit() { subscriptions.Clear(); }
    static void UpdateLogic();

private:
    Subscriptions subscriptions;
};

} // namespace varno
