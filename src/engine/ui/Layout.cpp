/*
 * Gathers rectangles that need a layout and works through them together. MarkForRebuild climbs to
 * the topmost group that may be affected and notes it once. RebuildMarked then runs RebuildNow for
 * each noted rectangle, between the two calls to elements that asked for them. RebuildNow measures
 * from the children up and places from the parent down, one axis after the other. All of this
 * shares one state, whose depth counter tells a nested rebuild from a new one.
 */
#include "engine/ui/Layout.h"

#include "engine/object/Objects.h"
#include "engine/ui/LayoutElement.h"

#include <algorithm>

namespace engine {

namespace {

struct State {
    std::vector<Ref<Rectangle>> marked;
    std::vector<Ref<UIElement>> around;
    // Those that measure or place at this moment.
    std::vector<const UIElement*> busy;
    // How deep rebuilds are nested; the number below rises only when this leaves 0.
    int32_t rebuilding = 0;
    int32_t number = 0;
};
State& TheState() {
    // Never deleted, so it outlasts the static objects that are destroyed when the program ends.
    static auto* state = new State;
    return *state;
}

// Calls `visit` with every shown element of an object.
template<class Visit> void ForElements(const GameObject& object, const Visit& visit) {
    static const Class* type = &Class::Of<UIElement>();
    for (size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (component.Shown() && !component.Doomed() && component.GetClass().IsA(*type)) {
            visit(static_cast<UIElement&>(component));
        }
    }
}

bool Any(const GameObject& object, bool (UIElement::*answer)() const) {
    bool any = false;
    ForElements(object, [&](const UIElement& element) { any = any || (element.*answer)(); });
    return any;
}

void Run(UIElement& element, std::string_view name, void (UIElement::*step)(Axis), Axis axis) {
    // What it does may ask for a layout in its turn, which must not change it under its own feet.
    std::vector<const UIElement*>& busy = TheState().busy;
    if (std::ranges::find(busy, &element) != busy.end()) return;
    busy.push_back(&element);
    Objects::Guard(&element, name, [&] { (element.*step)(axis); });
    busy.pop_back();
}

void Measure(const GameObject& object, Axis axis) {
    if (!object.ActiveInTree()) return;
    // Children first, so that a group can add up sizes which are already known.
    for (int32_t i = 0; i < object.ChildCount(); ++i) Measure(object.ChildAt(i), axis);
    ForElements(object, [&](UIElement& element) { Run(element, "OnMeasure", &UIElement::OnMeasure, axis); });
}

void Place(const GameObject& object, Axis axis) {
    if (!object.ActiveInTree()) return;
    // Who decides about its own size comes before those who share that size out.
    for (const bool sizesItself : {true, false}) {
        ForElements(object, [&](UIElement& element) {
            if (element.SizesItself() == sizesItself) Run(element, "OnPlace", &UIElement::OnPlace, axis);
        });
    }
    // Children last, as they share out a size that must be settled by then.
    for (int32_t i = 0; i < object.ChildCount(); ++i) Place(object.ChildAt(i), axis);
}

} // namespace

void Layout::MarkForRebuild(Rectangle& rectangle) {
    GameObject* top = &rectangle.Object();
    // The first parent that places no children ends the climb; groups above such a gap are not
    // marked.
    for (Ref<GameObject> above = top->Parent(); above && Any(*above, &UIElement::PlacesChildren);
         above = above->Parent()) {
        top = above.Get();
    }
    if (!Any(*top, &UIElement::PlacesChildren) && !Any(*top, &UIElement::SizesItself)) return;
    Rectangle* marked = Rectangle::Of(*top);
    // The flag keeps a rectangle from standing in the list twice, however many of its children
    // ask.
    if (!marked || marked->waitsForLayout) return;
    marked->waitsForLayout = true;
    TheState().marked.emplace_back(marked);
}

void Layout::RebuildNow(Rectangle& rectangle) {
    State& state = TheState();
    if (state.rebuilding++ == 0) ++state.number;
    // The vertical axis comes second because a height may depend on the width that was just
    // placed, as with wrapped text.
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        Measure(rectangle.Object(), axis);
        Place(rectangle.Object(), axis);
    }
    --state.rebuilding;
}

bool Layout::Rebuilding() { return TheState().rebuilding > 0; }

int32_t Layout::Number() { return TheState().number; }

void Layout::CallAround(UIElement& element) {
    std::vector<Ref<UIElement>>& around = TheState().around;
    if (std::ranges::find(around, &element) == around.end()) around.emplace_back(&element);
}

void Layout::DontCallAround(UIElement& element) {
    // A call may be under way.
    for (Ref<UIElement>& each : TheState().around) {
        // Emptied and not erased, because RebuildMarked walks this list by index and later removes
        // a fixed number from its front.
        if (each == &element) each = {};
    }
}

void Layout::RebuildMarked() {
    State& state = TheState();
    if (state.marked.empty() && state.around.empty()) return;
    if (state.rebuilding++ == 0) ++state.number;
    // Fixed here, so that both calls reach the same elements; those that join meanwhile stay for
    // the next layout.
    const size_t called = state.around.size();
    const auto callAround = [&](std::string_view name, void (UIElement::*call)()) {
        for (size_t i = 0; i < called; ++i) {
            if (UIElement* element = state.around[i].Get()) Objects::Guard(element, name, [&] { (element->*call)(); });
        }
    };
    callAround("OnBeforeLayout", &UIElement::OnBeforeLayout);
    // What is marked meanwhile waits for the next time, so that no two layouts can keep each other busy for ever.
    const size_t count = state.marked.size();
    for (size_t i = 0; i < count; ++i) {
        Rectangle* rectangle = state.marked[i].Get();
        if (!rectangle) continue;
        // Cleared before the rebuild, so that a mark made during it is accepted and joins the end
        // of the list. Cleared afterwards, that mark would be lost.
        rectangle->waitsForLayout = false;
        RebuildNow(*rectangle);
    }
    state.marked.erase(state.marked.begin(), state.marked.begin() + static_cast<ptrdiff_t>(count));
    callAround("OnAfterLayout", &UIElement::OnAfterLayout);
    state.around.erase(state.around.begin(), state.around.begin() + static_cast<ptrdiff_t>(called));
    --state.rebuilding;
}

SizeWish Layout::WishOf(const Rectangle& rectangle, Axis axis) {
    SizeWish largest, told;
    ForElements(rectangle.Object(), [&](const UIElement& element) {
        const SizeWish wish = element.Wish(axis);
        if (&element.GetClass() == &Class::Of<LayoutElement>()) {
            told = wish;
            return;
        }
        largest.minimum = std::max(largest.minimum, wish.minimum);
        largest.preferred = std::max(largest.preferred, wish.preferred);
        largest.flexible = std::max(largest.flexible, wish.flexible);
    });
    // What was told wins even if it is smaller: told 50 against a largest of 80 gives 50, told -1
    // gives 80. The result is never negative.
    const auto choose = [](float told, float other) { return std::max(0.0f, told >= 0 ? told : other); };
    SizeWish wish{choose(told.minimum, largest.minimum), choose(told.preferred, largest.preferred),
                  choose(told.flexible, largest.flexible)};
    // A minimum of 60 with a preferred size of 50 raises the latter to 60.
    wish.preferred = std::max(wish.preferred, wish.minimum);
    return wish;
}

} // namespace engine
