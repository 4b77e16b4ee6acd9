#pragma once

// Shows where a grenade or a titan's shell would fly while the player aims, and says when it would meet an enemy. A
// battle has one of each type, which the input modes show and hide by the bus.

#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"

namespace engine {
class Collider;
class LineRenderer;
struct Hit;
} // namespace engine

namespace varno {

class JovBaseBulletData;

enum class EParabolaType : int32_t { Grenade, TitanShoot };

class GrenedePath final : public Component {
public:
    enum class EObject { LineRenderer, EndObj };
    static constexpr size_t mostSteps = 1000;

    void SetType(EParabolaType type) { paraboraType = type; }

    void OnCreated() override;
    void OnFrame() override { Simulate(); }

private:
    void OnPathShow(EParabolaType type, float radius, Vec3 velocity, JovBaseBulletData* bullet);
    void OnPathHide() { Object().SetActive(false); }

    void Simulate();
    void MarkEnd(const std::optional<Hit>& hit, Vec3 velocity) const;
    bool MeetsEnemy(const Hit& hit) const;

    EParabolaType paraboraType = EParabolaType::Grenade;
    Ref<LineRenderer> lineRenderer;
    Ref<GameObject> endObj;
    Vec3 cachedVelocity{0};
    float endRadius = 0;
    float drag = 0;
    Subscriptions subscriptions;
};

} // namespace varno
