#pragma once

// Whether a camera sees a ball, found once a frame after the late callbacks, with a picture or without.
//
//     group.camera = Camera::Main();
//     group.changed.Add(this, &Smoke::OnSeen);
//     group.SetSphere(Object().Position(), 3);
//     group.SetEnabled(true);

#include "engine/base/Delegate.h"
#include "engine/picture/Camera.h"

namespace engine {

class VisibilityGroup : public Trackable {
public:
    // Without one that is shown, nothing is seen.
    Ref<Camera> camera;
    Delegate<bool> changed;

    void SetSphere(Vec3 newCenter, float newRadius);
    bool Enabled() const { return enabled; }
    void SetEnabled(bool on);
    // False from being enabled until the frame's end.
    bool Visible() const { return visible; }

    static void UpdateAll();

private:
    Vec3 center{0};
    float radius = 0;
    bool enabled = false;
    bool listed = false;
    bool visible = false;
};

} // namespace engine
