#pragma once

// A beam from a weapon's fire point to the first thing in its way, with an effect at each end.

#include "core/Engine.h"
#include "engine/particles/LineRenderer.h"

namespace varno {

class JovLaserEffector final : public Component {
public:
    Ref<LineRenderer> m_laser;
    Ref<GameObject> m_laserStart, m_laserEnd;
    // How thick it is for what may stop it.
    float m_checkRadius = 1;

    // Without a fire point it begins at its own object.
    void Play(Ref<GameObject> firePoint, Vec3 direction, float range);
    void Stop() { Activate(false); }
    // For a weapon that has moved since the frame's callbacks.
    void Tick() { OnFrame(); }

    void OnFrame() override;
    void OnDestroyed() override { Stop(); }

private:
    void Activate(bool on);
    void Refresh();

    Ref<GameObject> m_attachedTrans;
    Vec3 m_direction{0};
    float m_range = 1;
    bool m_bActivated = true;
};

} // namespace varno
