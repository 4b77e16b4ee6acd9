// Carries the voices of a team.
#pragma once

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

#include <string>

namespace varno {

class VoiceService : public OutsideService<VoiceService, class VoiceStandIn> {
public:
    // From 0 to 100.
    virtual void SetVolume(int32_t volume) = 0;
};

class VoiceStandIn final : public VoiceService {
public:
    void SetVolume(int32_t volume) override { StandIns::Note("voice", "volume " + std::to_string(volume)); }
};

} // namespace varno
