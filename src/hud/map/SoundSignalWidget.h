#pragma once

// Shows from where enemies are heard, one mark for each of them. The mini-map and the compass each have their way to
// draw it.

#include "core/time/TimerMap.h"
#include "ui/UIComponent.h"

#include <array>

namespace varno {

class JovAbstractPlayer;
class SimpleObjPool;

// Each outranks those before it.
enum class ESoundSignalType { Shot, Grenade, Vehicle, Foot, TitanFoot, Count };

class SoundSignalWidget : public UIComponent, public IUpdatable {
public:
    enum class EWidget { Foot, TitanFoot, Shot, Car, Grenade };

    void UpdateFloat(float deltaTime) override;
    void Close() override;

protected:
    struct SoundCell {
        Ref<GameObject> object; // none once it has run out; its first child is the icon
        ESoundSignalType signalType = ESoundSignalType::Shot;
        float cachedDir = 0; // the heading of the source
    };

    // The weight is 1 for what is right here, and less with the distance.
    virtual void Show(const SoundCell& cell, float weight) = 0;

    OrderedMap<int32_t, SoundCell> playerMap;

private:
    static constexpr int32_t Capacity = 10;
    static constexpr float AppearTime = 2;

    bool Init() override;
    void RegisterListener() override;
    void OnFootstep(int32_t uid, ESoundSignalType type, float maxDistance);
    void Handle(int32_t uid, ESoundSignalType type, Vec3 source, float maxDistance);
    void Release(int32_t uid);
    Ref<SimpleObjPool>& PoolOf(ESoundSignalType type) { return pools.at(static_cast<size_t>(type)); }

    std::array<Ref<SimpleObjPool>, static_cast<size_t>(ESoundSignalType::Count)> pools;
    Lent<TimerMap> timerMap;
};

} // namespace varno
