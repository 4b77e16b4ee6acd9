#include "engine/ui/control/Control.h"

namespace engine {

DESCRIBE(Control, UIElement) { Control::Describe(fields); }

void Control::Describe(Fields<Control>& fields) {
    fields("interactable", &Control::interactable);
    fields("pause", &Control::pause);
    fields("face", &Control::face);
}

void Control::SetInteractable(bool to) {
    if (to == interactable) return;
    interactable = to;
    Tint();
}

void Control::OnShown() { Tint(); }

void Control::OnPointerDown(PointerEvent&) {
    pressed = true;
    Tint();
}

void Control::OnPointerUp(PointerEvent&) {
    pressed = false;
    Tint();
}

void Control::Tint() {
    const Ref<Graphic> graphic = face ? face : Object().Get<Graphic>();
    if (!graphic) return;
    if (!interactable)
        graphic->SetTint({0.8f, 0.8f, 0.8f, 0.4f});
    else if (pressed)
        graphic->SetTint({0.75f, 0.75f, 0.75f, 1});
    else
        graphic->SetTint({});
}

} // namespace engine
