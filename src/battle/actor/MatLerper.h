#pragma once

// Swings a number of some materials up and down, for what pulses.

#include "core/Engine.h"
#include "engine/picture/Material.h"
#include "view/effects/JovEffectArgs.h"

namespace varno {

class MatLerper {
public:
    std::string_view propertyID;
    std::vector<Shared<Material>> mats;
    JovEffectArgs args;

    // Both put it back to the least value.
    void Open() { Restart(true); }
    void Close() { Restart(false); }
    void Update(float delta);

private:
    void Restart(bool running);
    void Write(float value);

    float timer = 0;
    bool enable = false;
};

} // namespace varno
