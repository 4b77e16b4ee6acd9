#pragma once

// Looks at the scene from its object's place, along its forward axis. All enabled cameras draw, lowest depth first.

#include "engine/object/GameObject.h"
#include "engine/ui/Sprite.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <span>

namespace engine {

// Written as [x, y, width, height].
template<> struct FieldValue<Area> : PlainValue<Area> {
    static void Read(const Value& from, Area& to, References&);
};

struct Line {
    Vec3 origin;
    Vec3 direction;
};

class Camera : public Component {
public:
    void OnShown() override;
    void OnHidden() override;

    // Degrees from the lower to the upper edge; or half the height in units when it is orthographic.
    float fieldOfView = 60;
    bool orthographic = false;
    float orthographicSize = 5;
    float nearest = 0.3f;
    float farthest = 4000;
    float depth = 0;
    // Part of the screen, as fractions. What reaches beyond the screen is cut off.
    Area viewport{0, 0, 1, 1};
    // Sees the objects and canvases of these layers.
    uint32_t layerMask = ~0u;
    // What is there before anything is drawn; the colour only where `clears`.
    bool clears = true;
    Color background{0.45f, 0.62f, 0.78f, 1};
    // For finding faults: shows what the physics knows of the world, in place of its looks.
    bool showsColliders = false;

    // The viewport in pixels of the screen; never empty.
    Area Pixels() const;

    // Screen points are pixels from the lower left corner; z is the distance along the line of sight, below 0 behind
    // the camera. A ray begins at the nearest distance that is seen.
    Line ScreenToRay(Vec2 screenPoint) const;
    Vec3 ScreenToWorld(Vec3 screenPoint) const;
    Vec3 WorldToScreen(Vec3 worldPoint) const;

    glm::mat4 View() const;
    glm::mat4 Projection() const;
    // For places that are measured from the camera, along the axes of the world.
    glm::mat4 FromEyeToClip() const;

    // The enabled camera tagged "MainCamera", else the first enabled one.
    static Ref<Camera> Main();
    // The lower depth draws first, among equals the older camera.
    bool DrawsBefore(const Camera& other) const;
    // Enabled ones, in that order. For walks during which none comes or goes.
    static std::span<Camera* const> All();

private:
    // From the middle of what is seen at this distance to its right and upper edges.
    Vec2 Reach(float distance) const;
};

} // namespace engine
