#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {
namespace {

// Keeps the object that holds all screens across scenes. A scene may bring along another one, for when it is the first.
class Immortal final : public Component {
public:
    void OnCreated() override {
        if (kept && kept != this) return Object().Destroy();
        kept = this;
        Object().KeepAcrossScenes();
    }

private:
    static inline Ref<Immortal> kept;
};
DESCRIBE(Immortal, Component) {}

} // namespace
} // namespace varno
