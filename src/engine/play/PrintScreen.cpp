/*
 * Turns the list from Sight::All into text, a line for each sight in the same order, indented by
 * two spaces for each level below its canvas. A sight with neither graphic nor control gets its
 * name alone, as it is there for what it carries.
 */
#include "engine/play/PrintScreen.h"

#include "engine/base/Numbers.h"
#include "engine/play/Sight.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Control.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {

std::string InWords(const Sight& sight) {
    const Control* control = sight.control;
    std::string text(control ? control->GetClass().Name() : sight.drawn->GetClass().Name());
    if (const auto* label = dynamic_cast<const Text*>(sight.drawn)) text += fmt::format(" \"{}\"", label->String());
    // A label of several lines would otherwise break the rule of one line for each object.
    std::ranges::replace(text, '\n', ' ');
    if (control && !control->Look().empty()) text += " " + control->Look();
    if (control && !control->Interactable()) text += " disabled";
    const Area& area = sight.area;
    return fmt::format("{} at {},{} {}x{}", text, RoundToInt(area.x), RoundToInt(area.y), RoundToInt(area.width),
                       RoundToInt(area.height));
}

} // namespace

std::string PrintScreen() {
    std::string text;
    const std::vector<Sight> all = Sight::All();
    for (size_t i = 0; i < all.size(); ++i) {
        const Sight& sight = all[i];
        text += std::string(2 * sight.depth, ' ') + sight.object->Name();
        if (sight.drawn || sight.control) text += ": " + InWords(sight);
        // Goes by index, because what covers a sight is found among the others in the list.
        if (Sight::IsCovered(all, i)) text += ", covered";
        text += '\n';
    }
    return text;
}

} // namespace engine
