#pragma once

// The base of components that place the children of their object. A group measures in OnMeasure, which begins with a
// call of LayoutGroup::OnMeasure and ends with SetWish, and places its children in OnPlace.

#include "engine/ui/Layout.h"

namespace engine {

struct Padding {
    int32_t left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Padding&) const = default;
    // Written [left, right, top, bottom].
};
template<> struct FieldValue<Padding> : PlainValue<Padding> {
    static void Read(const Value& from, Padding& to, References&);
};

enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
// 0, 0.5 or 1: from the left, or from the top.
inline float AlignedFraction(Alignment alignment, Axis axis) {
    const auto index = static_cast<int32_t>(alignment);
    return 0.5f * static_cast<float>(axis == Axis::Horizontal ? index % 3 : index / 3);
}

class LayoutGroup : public UIElement {
public:
    const engine::Padding& Padding() const { return padding; }
    void SetPadding(engine::Padding to) { SetProperty(padding, to); }
    Alignment ChildAlignment() const { return childAlignment; }
    void SetChildAlignment(Alignment to) { SetProperty(childAlignment, to); }

    // Who overrides one of these calls it first.
    void OnShown() override;
    void OnHidden() override;
    void OnMeasure(Axis axis) override;

    SizeWish Wish(Axis axis) const final { return wishes[static_cast<size_t>(axis)]; }
    bool PlacesChildren() const final { return true; }

protected:
    // The active children that take part in the layout, in order. They are collected when it begins; a group that joins
    // the tree later than that has none yet.
    std::span<Rectangle* const> LaidOut() const;

    void SetWish(Axis axis, SizeWish wish) { wishes[static_cast<size_t>(axis)] = wish; }
    // Padding along both edges.
    float PaddingAlong(Axis axis) const;
    // Where content of this size begins, from the left or top edge, when it is aligned in the rectangle.
    float StartOffset(Axis axis, float contentSize) const;
    // From the left or top edge. The child is anchored there, and the position recorded as driven.
    void PlaceChild(Rectangle& child, Axis axis, float offset, float size);
    DrivenRecord& Driven() { return driven; }

    // Sets a value that the layout depends on.
    template<class T> void SetProperty(T& property, const T& to) {
        if (property == to) return;
        property = to;
        MarkForRebuild();
    }
    void MarkForRebuild();

private:
    engine::Padding padding;
    Alignment childAlignment = Alignment::UpperLeft;
    std::vector<Rectangle*> laidOut;
    int32_t laidOutIn = 0; // which layout
    std::array<SizeWish, 2> wishes;
    DrivenRecord driven;
};

} // namespace engine
