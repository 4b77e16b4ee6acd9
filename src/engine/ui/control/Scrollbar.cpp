#include "engine/ui/control/Scrollbar.h"

#include <fmt/core.h>

namespace engine {

DESCRIBE(Scrollbar, HandleControl) { Scrollbar::Describe(fields); }

void Scrollbar::Describe(Fields<Scrollbar>& fields) {
    fields("value", &Scrollbar::value);
    fields("size", &Scrollbar::size);
}

void Scrollbar::SetValue(float to) {
    to = Clamp01(to);
    if (to == value) return;
    value = to;
    Show();
    changed(to);
}

void Scrollbar::SetSize(float to) {
    size = Clamp01(to);
    Show();
}

std::string Scrollbar::Look() const { return fmt::format("{:.3g}", value); }

} // namespace engine
