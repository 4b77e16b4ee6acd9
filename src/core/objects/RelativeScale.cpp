#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {
namespace {

// Makes its object larger or smaller by as much as another one has been scaled since both were designed.
class RelativeScale final : public Component {
public:
    void OnCreated() override {
        if (!refTrans) return;
        Vec3 scale{};
        for (int axis = 0; axis < 3; ++axis) {
            if (cachedScale[axis] == 0) continue;
            scale[axis] = Object().LocalScale()[axis] * (refTrans->LocalScale()[axis] / cachedScale[axis]);
        }
        Object().SetLocalScale(scale);
    }

    Ref<GameObject> refTrans;
    // Of the other one, when they were designed.
    Vec3 cachedScale{};
};
DESCRIBE(RelativeScale, Component) {
    fields("refTrans", &RelativeScale::refTrans);
    fields("cachedScale", &RelativeScale::cachedScale);
}

} // namespace
} // namespace varno
