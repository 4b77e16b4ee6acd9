/*
 * Resolves a Slot against the component that asks: an index is looked up in the
 * GameObjectInventory on that component's object, while a slot made from an object returns it
 * directly. Get builds on Object and Object on Find, so each step adds one demand: right name,
 * present, right kind. A broken demand ends in Fail.
 */
#include "ui/Slot.h"

#include "core/objects/Inventory.h"
#include "ui/UIWindow.h"

#include <fmt/core.h>

namespace varno {

namespace {
// The template of the window, and the way from there down to the object.
std::string PlaceInTemplate(const GameObject& object) {
    // Recursion stops at the first object with a UIWindow or at the root. The window's own object
    // name is replaced by its path, so Label in Row under window A reads "A > Row > Label".
    if (const Ref<UIWindow> window = object.Get<UIWindow>()) return window->Path();
    return object.Parent() ? PlaceInTemplate(*object.Parent()) + " > " + object.Name() : object.Name();
}
} // namespace

int32_t Slot::Count(const Component& owner) {
    const Ref<GameObjectInventory> inventory = owner.Object().Get<GameObjectInventory>();
    return inventory ? inventory->Count() : 0;
}

Ref<GameObject> Slot::Find(const Component& owner) const {
    if (index == none) return object;
    const Ref<GameObjectInventory> inventory = owner.Object().Get<GameObjectInventory>();
    const Ref<GameObject> found = inventory ? inventory->Get(index) : nullptr;
    // The component's own object, "." in the list, is named by whoever uses the template.
    const bool mustMatch = found && !name.empty() && found.Get() != &owner.Object();
    // This holds for optional slots too: an empty one is tolerated, a wrongly named one throws.
    if (mustMatch && found->Name() != name) Fail(owner, fmt::format("holds '{}'", found->Name()));
    return found;
}

GameObject& Slot::Object(const Component& owner) const {
    const Ref<GameObject> found = Find(owner);
    if (!found) Fail(owner, "is missing");
    return *found;
}

Component& Slot::Get(const Component& owner, const Class& kind) const {
    const Ref<Component> found = Object(owner).Get(kind);
    if (!found) Fail(owner, fmt::format("has no {}", kind.Name()));
    return *found;
}

// EWidget::TimeText with value 3 is reported as "slot 3 (TimeText)"; a slot made by offset carries
// no name and shows its number alone.
void Slot::Fail(const Component& owner, std::string_view why) const {
    std::string slot = index == none ? "an object" : fmt::format("slot {}", index);
    if (object || !name.empty()) slot += fmt::format(" ({})", object ? std::string_view(object->Name()) : name);
    throw GameError(
        fmt::format("{}: {} of {} {}", owner.GetClass().Name(), slot, PlaceInTemplate(owner.Object()), why));
}

} // namespace varno
