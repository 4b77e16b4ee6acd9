#pragma once

// The part of an entity that moves and turns its body, answers its events, and writes and reads its snapshots.

#include "battle/entity/IClientTickable.h"
#include "engine/math/Math.h"

namespace varno {

class JovAbstractPlayer;
class JovEntityWrapper;
struct JovShootRay;
struct JovSnapShotData;

class JovAbstractActivity : public IClientTickable {
public:
    JovAbstractPlayer& master() const { return m_master; }
    const Ref<JovEntityWrapper>& entityWrapper() const;

    // Of the body. Without one: at the origin, facing north.
    Vec3 entityPosition() const;
    Quat entityRotation() const;
    Vec3 entityForward() const { return entityRotation() * Forward; }
    // Neither moves somebody who is not in the game yet.
    virtual void SetEntityPosition(Vec3 pos);
    virtual void SetEntityRotation(Quat rot);

    virtual Vec3 viewDir() const { return m_viewDir; }
    virtual Vec3 currentVelocity() const { return m_currentVelocity; }
    virtual bool isGrounded() const { return false; }
    virtual Vec3 shootDir() const { return m_shootDir; }

    // Has the targeting find what is hit, along the camera's ray or this one. The dead hit nothing.
    virtual void Shoot(Vec3 shootdir);
    virtual void Shoot(const JovShootRay& ray);

    virtual void SaveSnapshot(JovSnapShotData& args) {}
    // The next snapshot is jumped to, not blended to.
    virtual void SetInitalSnapShot(bool inital) {}
    // The server's latest; may be none.
    const JovSnapShotData* GetRecvSnapshot() const;
    // From there into the data sheet.
    void ApplySpeedRate();

    // ---- Not needed at the moment

    virtual void SetShootDir(Vec3 dir) { m_shootDir = dir; }
    virtual void LoadSnapshot(const JovSnapShotData& args) {}

protected:
    explicit JovAbstractActivity(JovAbstractPlayer& masterEntity) : m_master(masterEntity) {}

    JovAbstractPlayer& m_master;
    Vec3 m_viewDir = Forward;
    Vec3 m_shootDir{0};
    Vec3 m_currentVelocity{0};
};

} // namespace varno
