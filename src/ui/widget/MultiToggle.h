#pragma once

#include "core/events/ListenedValue.h"
#include "core/objects/Inventory.h"
#include "ui/UIComponent.h"

namespace varno {

struct UIEvent;

// A choice among a few values, two unless said. Each click goes on to the next one, and the child of the same number is
// shown.
class MultiToggle final : public UIComponent {
public:
    int32_t Value() const { return index.Value(); }
    // The first time it counts as a change whatever it is.
    void SetValue(int32_t to) { index.SetValue(to); }
    void SetRange(int32_t count) { range = count; }

    // Of the value before and now.
    void RegisterListener(const Callback<int32_t, int32_t>& listener) { index.OnValueChanged.Add(listener); }
    void RemoveListener(const Callback<int32_t, int32_t>& listener) { index.OnValueChanged.Remove(listener); }

    void ShowIndex(int32_t value);
    // The owner shows the value in its own way.
    bool seperateHandle = false;

    void Close() override;

protected:
    using UIComponent::RegisterListener;
    using UIComponent::RemoveListener;
    bool Init() override;

private:
    void OnClick(UIEvent*);
    void OnValueChanged(int32_t before, int32_t now);

    ListenedValue<int32_t> index;
    Ref<GameObjectInventory> inventory;
    int32_t range = 2;
};

} // namespace varno
