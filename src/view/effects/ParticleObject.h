#pragma once

// Stands on top of an effect that lasts. Given a radius, it lets the particles rest while the camera can't see them.
//
//     - ParticleObject: { mCullingRadius: 3, mCullingCenter: [0, 1.5] }

#include "core/Engine.h"
#include "engine/picture/VisibilityGroup.h"

namespace engine {
class ParticleSystem;
class TrailRenderer;
} // namespace engine

namespace varno {

class ParticleObject : public Component {
public:
    enum class CullingMode { PlayAnimate, CullCompletely };

    // A ball in the object's own measures, its middle so far forward and so far up.
    float mCullingRadius = -1;
    Vec2 mCullingCenter{0};
    CullingMode mCullingMode = CullingMode::CullCompletely;

    // Always, unless it is culled.
    bool IsVisible() const { return !mCullingGroup.Enabled() || mCullingGroup.Visible(); }

    void OnCreated() override;
    void OnShown() override { ActiveCullingGroup(); }
    void OnHidden() override { mCullingGroup.SetEnabled(false); }
    void OnLateFrame() override { UpdateCullingGroup(); }

private:
    bool Culls() const { return mCullingRadius > 0; }
    void ActiveCullingGroup();
    void UpdateCullingGroup();
    void OnStateChanged(bool visible);

    std::vector<Ref<ParticleSystem>> m_PS;
    std::vector<Ref<TrailRenderer>> m_Renderer;
    VisibilityGroup mCullingGroup;
};

} // namespace varno
