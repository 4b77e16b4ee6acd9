#pragma once

// The base of what the player can use: buttons, sliders, fields. Its face darkens while it is pressed, and pales while
// it can't be used.

#include "engine/ui/Graphic.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace engine {

class Control : public UIElement, public TakesPress {
public:
    // When it can't be used, nobody on its object hears of presses, clicks or drags.
    bool Interactable() const { return interactable; }
    void SetInteractable(bool to);

    // In seconds, between two touches that are both meant (see PointerEvent.h): 0 where each one counts, little where
    // several in a row do no harm, and much where each costs something. content/README.md has examples.
    static constexpr float usualPause = 0.4f;
    float pause = usualPause;
    bool IsHeld() const override { return false; }

    // The graphic on its own object, unless another one is named.
    Ref<Graphic> face;

    // What the player can tell from its looks, for printed trees: "on", "0.5".
    virtual std::string Look() const { return {}; }

    // Who overrides one of these calls it first.
    void OnShown() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

    static void Describe(Fields<Control>& fields);

private:
    void Tint();

    bool interactable = true;
    bool pressed = false;
};

} // namespace engine
