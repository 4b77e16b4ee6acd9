#pragma once

// The camera sees over and around what the muzzle does not. This marks what a shot would hit instead of what is aimed
// at, and in titan matches says whether an enemy is under the crosshair, and out of range.

#include "engine/physics/Physics.h"
#include "ui/UIComponent.h"

namespace varno {

class JovAbstractPlayer;

class BattleAttackWarnWidget final : public UIComponent {
public:
    enum class EWidget { Block, OutRange };

    void OnFrame() override;

private:
    bool Init() override;
    void Check(JovAbstractPlayer& shooter);
    void TellOfTarget(const JovAbstractPlayer& shooter, const std::optional<Hit>& aimed, Vec3 muzzle) const;
    // Where the middle of the shot would be stopped.
    static std::optional<Vec3> FindObstacle(const JovAbstractPlayer& shooter, const Hit& aimed, Vec3 muzzle);

    Ref<GameObject> blockObj, outRangeObj;
    float curTime = 0;
};

} // namespace varno
