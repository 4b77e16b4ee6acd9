#include "engine/ui/control/Toggle.h"

namespace engine {

DESCRIBE(Toggle, Control) { Toggle::Describe(fields); }

void Toggle::Describe(Fields<Toggle>& fields) {
    fields("on", &Toggle::on);
    fields("mark", &Toggle::mark);
    fields("oneOfRow", &Toggle::oneOfRow);
}

void Toggle::SetOn(bool to) {
    if (to == on) return;
    on = to;
    ShowMark();
    const Ref<GameObject> row = Object().Parent();
    if (on && oneOfRow && row) {
        for (int32_t i = 0; i < row->ChildCount(); ++i) {
            const Ref<Toggle> neighbour = row->ChildAt(i).Get<Toggle>();
            if (neighbour && neighbour != this && neighbour->oneOfRow) neighbour->SetOn(false);
        }
    }
    changed(to);
}

void Toggle::ShowMark() {
    if (mark) mark->SetActive(on);
}

} // namespace engine
