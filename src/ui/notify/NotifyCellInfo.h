#pragma once

#include "core/pool/SmartReferencePool.h"

#include <string>

namespace varno {

// What one notice says. Notices come in bursts, so the records are pooled; kinds that say more derive from it.
class NotifyCellInfo : public AbstractSmartObj {
public:
    // Who overrides it calls it too.
    void OnRelease() override {
        id = 0;
        priority = -1;
        notifyStr.clear();
    }

    int32_t id = 0; // for the sender, to find it again
    int32_t priority = -1;
    std::string notifyStr;
};

} // namespace varno
