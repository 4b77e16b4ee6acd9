#pragma once

// Brings rectangles in order whose content has changed: once a frame before the picture, or at once for those who must
// read a size now.

#include "engine/ui/UIElement.h"

namespace engine {

class Layout {
public:
    // In the next layout, with all groups above whose own size may depend on it.
    static void MarkForRebuild(Rectangle& rectangle);
    // This one with everything below it. Its size can be read afterwards.
    static void RebuildNow(Rectangle& rectangle);
    // A layout is under way.
    static bool Rebuilding();

    // Makes the next layout call OnBeforeLayout and OnAfterLayout of this element, once.
    static void CallAround(UIElement& element);
    static void DontCallAround(UIElement& element);

    // The wish of an object: of its LayoutElement where that says something, else the largest of its components.
    static SizeWish WishOf(const Rectangle& rectangle, Axis axis);

private:
    friend class Canvas;
    friend class LayoutGroup;
    static void RebuildMarked();
    // Which layout is under way, or was the last. One that is asked for inside of another counts as part of it.
    static int32_t Number();
};

} // namespace engine
