#pragma once

// The sea: level with its object, out to the horizon. The Terrain draws the shallows and the surf along its shores.

#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"
#include "engine/ui/Mesh.h"

namespace engine {

class Water : public Renderer {
public:
    Paint color = Color{0.17f, 0.47f, 0.66f};
    Paint shallows = Color{0.42f, 0.77f, 0.76f};

    static Ref<Water> Active();

    void OnShown() override;
    void OnHidden() override;
    void Show(SceneList& list) override;

private:
    std::shared_ptr<const Mesh> disc;
};

} // namespace engine
