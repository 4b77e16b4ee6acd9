#include "core/Engine.h"
#include "engine/picture/Camera.h"
#include "engine/platform/Screen.h"

namespace varno {

// Stretches what a camera shows to the width of this phone's screen. Templates are made for 16:9.
class AutoCameraAspect final : public Component {
public:
    Ref<GameObject> mTrm;

    void OnFirstFrame() override {
        if (!mTrm || !Object().Get<Camera>()) return;
        const Screen::Size screen = TheScreen().size;
        const float aspect = static_cast<float>(screen.width) / static_cast<float>(screen.height);
        mTrm->SetLocalScale({aspect / 1.7777778f, 1, 1});
    }
};

DESCRIBE(AutoCameraAspect, Component) { fields("mTrm", &AutoCameraAspect::mTrm); }

} // namespace varno
