#pragma once

// On or off: every click turns it over.

#include "engine/base/Delegate.h"
#include "engine/ui/control/Control.h"

namespace engine {

class Toggle final : public Control, public TakesClick {
public:
    bool On() const { return on; }
    void SetOn(bool to);
    // Whoever turns it over, the player or the game.
    Delegate<bool> changed;

    // Shown while it is on.
    Ref<GameObject> mark;
    // For rows of tabs: switching it on switches off its neighbours, and clicks only ever switch it on.
    bool oneOfRow = false;

    std::string Look() const override { return on ? "on" : "off"; }
    void OnCreated() override { ShowMark(); }
    void OnPointerClick(PointerEvent&) override { SetOn(oneOfRow || !on); }

    static void Describe(Fields<Toggle>& fields);

private:
    void ShowMark();

    bool on = false;
};

} // namespace engine
