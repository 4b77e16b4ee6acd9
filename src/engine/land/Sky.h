#pragma once

// What lies behind everything: a sky with the sun and drifting clouds, and the haze that the distance is lost in.
// Without one a camera shows its background, and the air is clear.

#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"
#include "engine/ui/Mesh.h"

namespace engine {

class Sky : public Renderer {
public:
    Paint zenith = Color{0.29f, 0.55f, 0.87f};
    // The colour of the haze too.
    Paint horizon = Color{0.80f, 0.88f, 0.93f};
    int32_t clouds = 18;
    bool fog = true;
    // A metre of air swallows this part. The haze also closes in where the camera's sight ends.
    float fogDensity = 0.0006f;
    // Under water there is only the haze, and the camera's background.
    bool open = true;

    static Ref<Sky> Active();

    void OnShown() override;
    void OnHidden() override;
    void Show(SceneList& list) override;

private:
    Vec3 ColorTowards(Vec3 direction) const;
    Mesh MakeDome() const;
    Mesh MakeClouds() const;

    // The meshes are made again when one of these changes.
    std::tuple<Vec3, Vec3, Vec3, int32_t> madeOf{};
    Vec3 toSun{0};
    std::shared_ptr<const Mesh> dome, cloudMesh;
};

} // namespace engine
