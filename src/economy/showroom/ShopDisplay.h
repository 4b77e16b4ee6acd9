#pragma once

// A turntable for one model. It follows a drag, and coasts to a stop when the finger lets go.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <array>

namespace varno {

class ShopDisplay final : public Component {
public:
    enum class EObjType { ObjRoot };

    void Init(bool banPitch, bool banYaw);
    // Shows the turntable, with this model on it.
    void SetObj(const Ref<GameObject>& model);
    void ResetModel();
    void Hide();

    // In degrees, to the right and upwards.
    void Input(Vec2 delta);
    void StopMoving();
    void StartMoving();

    void OnFrame() override;

private:
    struct Sample {
        Vec2 delta{0};
        double time = 0;
    };
    static constexpr size_t Sampling = 5;
    static constexpr float deaccelerate = 180; // degrees a second, each second

    void ApplyDelta(Vec2 delta);

    Ref<GameObject> objRoot;
    Ref<GameObject> obj;
    bool banPitch = false;
    bool banYaw = false;
    // A ring. Those that are not written yet count too, so a short flick hardly coasts.
    std::array<Sample, Sampling> samples;
    size_t index = 0;
    Vec2 velocity{0};
};

} // namespace varno
