#pragma once

// Place their children in one line, in the order of the tree. Room beyond what the children prefer goes to those that
// are flexible; when there is too little, all shrink evenly towards their smallest sizes.

#include "engine/ui/LayoutGroup.h"

namespace engine {

class LineGroup : public LayoutGroup {
public:
    float Spacing() const { return spacing; }
    void SetSpacing(float to) { SetProperty(spacing, to); }
    // The group gives its children their sizes; else they keep their own.
    bool SizesWidths() const { return sizes[0]; }
    bool SizesHeights() const { return sizes[1]; }
    void SetSizesWidths(bool to) { SetProperty(sizes[0], to); }
    void SetSizesHeights(bool to) { SetProperty(sizes[1], to); }
    // Every child counts as flexible, and so takes all the room there is.
    bool StretchesWidths() const { return stretches[0]; }
    bool StretchesHeights() const { return stretches[1]; }
    void SetStretchesWidths(bool to) { SetProperty(stretches[0], to); }
    void SetStretchesHeights(bool to) { SetProperty(stretches[1], to); }

    void OnMeasure(Axis axis) override;
    void OnPlace(Axis axis) override;

protected:
    explicit LineGroup(Axis line) : line(line) {}

private:
    SizeWish WishOf(const Rectangle& child, Axis axis) const;

    const Axis line;
    float spacing = 0;
    std::array<bool, 2> sizes{true, true};
    std::array<bool, 2> stretches{};
};

class HorizontalGroup final : public LineGroup {
public:
    HorizontalGroup() : LineGroup(Axis::Horizontal) {}
};

class VerticalGroup final : public LineGroup {
public:
    VerticalGroup() : LineGroup(Axis::Vertical) {}
};

} // namespace engine
