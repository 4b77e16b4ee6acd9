#pragma once

// Aims a titan's missiles. Each enemy has a frame on the screen that is the larger the nearer he is. The nearest one
// whose frame holds the crosshair is locked, and only his is shown. When he has been kept there for long enough, the
// volley leaves by itself.

#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
}

namespace varno {

class JovAbstractPlayer;
class JovAbstractWeaponSystem;
class JovWeaponData;

class BattleLockPanelOld final : public UIComponent {
public:
    enum class EWidget { Frame };

    void OnLateFrame() override;

private:
    enum class EState { None, Inc, Dec };

    // An enemy, on foot or in his titan, as the camera sees him now.
    struct LockCell {
        Ref<JovAbstractPlayer> body;
        Vec3 anchor{};
        // Metres.
        float height = 0, distance = 0;
        Vec2 place{}, size{};
    };

    bool Init() override;
    void RegisterListener() override;
    void OnActive(const Ref<JovAbstractWeaponSystem>& weapons);
    void OnShoot();
    void ResetLock();

    // None for the dead, for those out of the area of interest, and behind the camera.
    std::optional<LockCell> CellOf(const Ref<JovAbstractPlayer>& body) const;
    bool IsInCursor(const LockCell& cell) const;
    std::optional<LockCell> FindCandidate() const;
    void FollowLock(bool isInCursor, float deltaTime);
    void MakeProgress(float deltaTime);

    Ref<Rectangle> area, frame;
    // Both are there while the launcher is in use.
    Ref<JovAbstractWeaponSystem> weaponSystem;
    const JovWeaponData* launcher = nullptr;

    Ref<JovAbstractPlayer> locked;
    EState curState = EState::None;
    float progress = 0;
    // Seconds for which the frame stays.
    float curTime = 0;
};

} // namespace varno
