#pragma once

// Swings a number of some materials up and down, for what pulses.

#include "core/Engine.h"
#include "engine/picture/Material.h"

namespace varno {

struct JovEffectArgs {
    Color color;
    float min = 0;
    float max = 0;
    float lastTime = 0; // seconds from min to max and back

    static void Describe(Fields<JovEffectArgs>& fields);
};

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
