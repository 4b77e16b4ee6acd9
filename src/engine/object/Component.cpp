#include "engine/object/Component.h"

#include "engine/object/Objects.h"

namespace engine {

DESCRIBE(Component, Component) { fields("enabled", &Component::Enabled, &Component::SetEnabled); }

GameObject& Component::Object() const {
    if (!object) ThrowNullAccess(typeid(GameObject));
    return *object;
}

void Component::SetEnabled(bool on) {
    if (on == enabled) return;
    enabled = on;
    Settle();
}

void Component::Settle() {
    if (doomed) return;
    if (!created && object->ActiveInTree()) {
        created = true;
        Objects::Guard(this, "OnCreated", [&] { OnCreated(); });
    }
    // The callback may have hidden or destroyed it.
    const bool show = created && enabled && object->ActiveInTree() && !doomed;
    if (show == shown) return;
    shown = show;
    if (show) {
        Objects::Join(*this);
        Objects::Guard(this, "OnShown", [&] { OnShown(); });
    } else {
        Objects::Leave(*this);
        Objects::Guard(this, "OnHidden", [&] { OnHidden(); });
    }
}

void Component::Destroy() { Objects::Doom(*this); }

} // namespace engine
