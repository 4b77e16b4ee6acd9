/*
 * Gathers the buttons, toggles, sliders and input fields below its object on the first frame and
 * adds a listener to each. The listeners all end in Say, which writes the name of the control and
 * what happened to it into one line and plays the animation of that line.
 */
#include "core/Engine.h"
#include "engine/ui/Animation.h"
#include "engine/ui/control/Button.h"
#include "engine/ui/control/InputField.h"
#include "engine/ui/control/Slider.h"
#include "engine/ui/control/Toggle.h"

#include <fmt/core.h>

namespace varno {
namespace {

// Says in a text what the player last did with any control below its object.
class WidgetTalk : public Component {
public:
    void OnFirstFrame() override {
        // Gathered once, so a control that is added later is not heard.
        for (const Ref<Button>& button : Object().GetAllBelow<Button>()) {
            button->clicked.Add(this, [this, button] { Say("{} was clicked", *button); });
        }
        for (const Ref<Toggle>& toggle : Object().GetAllBelow<Toggle>()) {
            toggle->changed.Add(this, [this, toggle](bool on) { Say(on ? "{} is on" : "{} is off", *toggle); });
        }
        for (const Ref<Slider>& slider : Object().GetAllBelow<Slider>()) {
            slider->changed.Add(this, [this, slider](float value) { Say("{} is at {:.2f}", *slider, value); });
        }
        for (const Ref<InputField>& field : Object().GetAllBelow<InputField>()) {
            field->edited.Add(this, [this, field](const std::string& written) { Say("{}: \"{}\"", *field, written); });
        }
    }

    Ref<Text> line;

private:
    template<class... Args> void Say(std::string_view pattern, const Control& control, const Args&... args) {
        // The pattern is no compile-time constant, hence fmt::runtime. Its first placeholder takes
        // the name of the object: a slider called Volume at 0.5 gives "Volume is at 0.50".
        line->SetString(fmt::format(fmt::runtime(pattern), control.Object().Name(), args...));
        line->Object().Get<Animation>()->Play();
    }
};
DESCRIBE(WidgetTalk, Component) { fields("line", &WidgetTalk::line); }

} // namespace
} // namespace varno
