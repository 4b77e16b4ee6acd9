#pragma once

// The sun, which shines along its object's forward axis. While none is shown, an afternoon's sun stands in.

#include "engine/model/Palette.h"
#include "engine/object/GameObject.h"

namespace engine {

struct Sunlight {
    Vec3 toSun{0};
    Vec3 color{0};
    Vec3 ambient{0};
    bool shadows = false;
};

class Light : public Component {
public:
    Paint color = Color{1, 0.94f, 0.82f};
    // What lights the faces that the sun does not reach.
    Paint ambient = Color{0.62f, 0.68f, 0.79f};
    // Of houses and trees, on the terrain. Shadow spots are there in any case.
    bool shadows = true;
    // Only kept.
    uint32_t layerMask = ~0u;

    void OnShown() override;
    void OnHidden() override;
    // Of the one that was shown last.
    static Sunlight Now();
};

} // namespace engine
