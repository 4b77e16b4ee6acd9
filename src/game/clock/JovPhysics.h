#pragma once

// Where the battle's code has itself called: once in each game frame, or once in each rendered frame.
//
//     JovPhysics::instance().AddFrameTickableObj({this, &Grenade::FrameTick});
//
// A request takes effect when the next rendered frame begins, and until then further ones for the same callback are
// ignored: added and removed at once, it stays.

#include "core/MonoSingleton.h"
#include "engine/physics/Physics.h"

namespace varno {

// With the seconds that have passed.
using TickCallback = Callback<float>;

class JovPhysics final : public MonoSingleton<JovPhysics> {
public:
    void AddTickableObj(const TickCallback& callback) { Request(callback, m_tickableObjects, true); }
    void RemoveTickableObj(const TickCallback& callback) { Request(callback, m_tickableObjects, false); }
    void AddFrameTickableObj(const TickCallback& callback) { Request(callback, m_frameTickObjects, true); }
    void RemoveFrameTickableObj(const TickCallback& callback) { Request(callback, m_frameTickObjects, false); }
    // The waiting requests too. Ends the round that is running.
    void ClearTickableCallbacks();

    // One game frame. For the battle's clock alone.
    void Simulate(float deltaTime);
    void OnFrame() override;

    // While this is false the casts find nothing.
    bool useEnginePhysics = true;
    std::optional<Hit> Raycast(Vec3 origin, Vec3 direction, float maxDistance, uint32_t layerMask) const;

    // ---- Not needed at the moment

    std::optional<Hit> SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                                  uint32_t layerMask) const;
    std::optional<Hit> CapsuleCast(Vec3 startPoint, Vec3 endPoint, float radius, Vec3 direction, float maxDistance,
                                   uint32_t layerMask) const;

private:
    using Tickables = std::vector<TickCallback>;

    struct TickableObjContext {
        TickCallback m_callback;
        Tickables* list = nullptr;
        bool add = false;
    };

    void Init() override;
    void Request(const TickCallback& callback, Tickables& list, bool add);
    void ApplyRequests();
    void Run(const Tickables& list, float deltaTime);

    std::vector<TickableObjContext> m_taskList;
    Tickables m_tickableObjects;
    Tickables m_frameTickObjects;
};

} // namespace varno
