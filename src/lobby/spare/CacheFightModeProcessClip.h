#pragma once

#include "lobby/shell/process/SequenceProcess.h"
#include "protocol/Messages.h"

namespace varno {

// The base of offers that depend on the mode of the match just played.
class CacheFightModeProcessClip : public BaseProcessClip {
public:
    CacheFightModeProcessClip();
    bool CanStart() override { return isCached; }
    void OnStartClip() override { isCached = false; }

protected:
    pb::FightMode cachedFightMode{};

private:
    bool isCached = false;
};

} // namespace varno
