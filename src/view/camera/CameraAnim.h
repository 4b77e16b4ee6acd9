#pragma once

// The camera's flight while a titan is called in. It moves nothing but its own rig: while it plays, the battle camera
// takes its place and angles from here.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class ClipPlayer;
}

namespace varno {

class CameraAnim final : public Component {
public:
    // The flight of the titan modes, and that of all others. None without its template.
    static Ref<CameraAnim> Create() { return CreateFrom("CameraAnim"); }
    static Ref<CameraAnim> Create2() { return CreateFrom("CameraAnim2"); }

    // Takes so many seconds from where the camera is to the beginning of the flight around the centre.
    void StartAnimate(const Transform& cameraTrans, const Transform& centerTrans, float time);
    // From the flight to that place, where it ends.
    void StartLerpPosition(Vec3 position, float time);

    bool IsPlaying() const { return phase != Phase::Resting; }
    Vec3 Position() const;
    // What it flies around.
    Vec3 Center() const { return Object().Position(); }
    Vec3 EulerAngles() const;
    float Length() const;

    void OnFrame() override;

private:
    enum class Phase { Resting, BlendingIn, Flying, LastFrame, BlendingOut };

    static Ref<CameraAnim> CreateFrom(std::string_view path);
    void Init();
    void Begin(Phase next);
    float Blended() const;

    Ref<ClipPlayer> anim;
    Ref<GameObject> coreObj;
    Phase phase = Phase::Resting;
    float curTime = 0, lerpTime = 0;
    // The end of a blend that is not the rig's.
    Vec3 cachedPosition{0};
    Quat cachedRotation{1, 0, 0, 0};
};

} // namespace varno
