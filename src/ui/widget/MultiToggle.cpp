#include "ui/widget/MultiToggle.h"

#include "core/objects/MonoExtension.h"
#include "engine/ui/control/Control.h"

namespace varno {

DESCRIBE(MultiToggle, UIComponent) {}

bool MultiToggle::Init() {
    index.OnValueChanged.Add(this, &MultiToggle::OnValueChanged);
    inventory = Object().Get<GameObjectInventory>();
    UIComponent::OnClick(Object(), &MultiToggle::OnClick);
    Object().Get<Control>()->pause = 0;
    return UIComponent::Init();
}

void MultiToggle::Close() {
    index.OnValueChanged.Remove(this, &MultiToggle::OnValueChanged);
    UIComponent::Close();
}

void MultiToggle::OnClick(UIEvent*) { SetValue(Value() + 1 < range ? Value() + 1 : 0); }

void MultiToggle::OnValueChanged(int32_t, int32_t now) {
    if (!seperateHandle) ShowIndex(now);
}

void MultiToggle::ShowIndex(int32_t value) {
    for (int32_t i = 0; i < inventory->Count(); ++i) SetActiveSafely(inventory->Get(i), i == value);
}

} // namespace varno
