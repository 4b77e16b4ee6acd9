#pragma once

// A dot and up to four arms, which spring apart with a shot, a step or a jump, and ease back.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <optional>
#include <vector>

namespace engine {
class Image;
}

namespace varno {

class JovBaseHotWeapon;
class JovWeaponData;

class JovCrosshairView : public Component {
public:
    // Any may be missing.
    Ref<Image> mCenter, mUp, mLeft, mDown, mRight;

    void SetData(JovBaseHotWeapon& weapon);
    const Ref<JovBaseHotWeapon>& GetData() const { return mData; }
    // The weapon's spread has changed.
    void RefreshSpread() { SetBaseScale(GetSpreadScale(1)); }
    void SetBaseScale(float scale);
    void Reset();

    // Shots add up.
    void ShootScale();
    void AddTargetScale(float more);
    void RunScale();
    void JumpScale();
    void SetTargetScale(float scale);
    float Scale() const { return shownScale; }

    // Red on a target.
    void ChangeColor(bool bTarget);

    void OnFrame() override;

    // ---- Not needed at the moment

    void CrouchScale();
    void WalkScale();

protected:
    virtual void Paint(Color color);

private:
    struct Arm {
        Ref<Image> image;
        Vec2 restingPlace{0};
    };

    float GetSpreadScale(float factor) const;
    void WidenBy(float JovWeaponData::* factor);
    void Apply(float scale);

    Ref<JovBaseHotWeapon> mData;
    std::vector<Arm> arms;
    float mfBaseScale = 1;
    float mfTargetScale = 1; // from which it eases back
    float shownScale = 1;
    std::optional<float> easedSeconds;
};

} // namespace varno
