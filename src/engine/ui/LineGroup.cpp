/*
 * Adds up what the children wish for along the line, takes the largest wish across it, and later
 * shares out the room by the same wishes. OnMeasure leaves the sums for OnPlace, which reads them
 * back through Wish to find how far the children must shrink or may grow. Both ask WishOf about
 * each child, so its answers must agree between the two.
 */
#include "engine/ui/LineGroup.h"

#include "engine/ui/FitContent.h"

#include <algorithm>

namespace engine {

DESCRIBE(LineGroup, LayoutGroup) {
    fields("spacing", &LineGroup::Spacing, &LineGroup::SetSpacing);
    fields("sizesWidths", &LineGroup::SizesWidths, &LineGroup::SetSizesWidths);
    fields("sizesHeights", &LineGroup::SizesHeights, &LineGroup::SetSizesHeights);
    fields("stretchesWidths", &LineGroup::StretchesWidths, &LineGroup::SetStretchesWidths);
    fields("stretchesHeights", &LineGroup::StretchesHeights, &LineGroup::SetStretchesHeights);
}
DESCRIBE(HorizontalGroup, LineGroup) {}
DESCRIBE(VerticalGroup, LineGroup) {}

// A child that keeps its own size has equal minimum and preferred sizes and no flexible share, so
// it neither shrinks nor grows.
SizeWish LineGroup::WishOf(const Rectangle& child, Axis axis) const {
    const auto index = static_cast<size_t>(axis);
    if (!sizes[index]) {
        float own = axis == Axis::Horizontal ? child.Width() : child.Height();
        // One that fits its content does so only after the group has placed it.
        if (const Ref<FitContent> fit = child.Object().Get<FitContent>()) own = fit->FittingSize(axis).value_or(own);
        return {own, own, 0};
    }
    SizeWish wish = Layout::WishOf(child, axis);
    if (stretches[index]) wish.flexible = std::max(wish.flexible, 1.0f);
    return wish;
}

void LineGroup::OnMeasure(Axis axis) {
    // Must come first: it collects the children that LaidOut returns.
    LayoutGroup::OnMeasure(axis);
    SizeWish all{0, 0, 0};
    for (const Rectangle* child : LaidOut()) {
        const SizeWish wish = WishOf(*child, axis);
        if (axis == line) {
            all.minimum += wish.minimum + spacing;
            all.preferred += wish.preferred + spacing;
            all.flexible += wish.flexible;
        } else {
            all.minimum = std::max(all.minimum, wish.minimum);
            all.preferred = std::max(all.preferred, wish.preferred);
            all.flexible = std::max(all.flexible, wish.flexible);
        }
    }
    // The loop added a spacing for each child, but there is one gap fewer. Three children of 50
    // with spacing 10 come to 180, less 10 is 170.
    const float between = axis == line && !LaidOut().empty() ? spacing : 0;
    all.minimum += PaddingAlong(axis) - between;
    all.preferred += PaddingAlong(axis) - between;
    SetWish(axis, all);
}

void LineGroup::OnPlace(Axis axis) {
    const float room = axis == Axis::Horizontal ? Rect().Width() : Rect().Height();
    if (axis != line) {
        const float inner = room - PaddingAlong(axis);
        for (Rectangle* child : LaidOut()) {
            const SizeWish wish = WishOf(*child, axis);
            // A flexible child fills the inner room, another gets at most its preferred size. The
            // upper bound is never below the minimum, which std::clamp requires; a child whose
            // minimum exceeds the room overhangs.
            const float size =
                std::clamp(inner, wish.minimum, std::max(wish.minimum, wish.flexible > 0 ? inner : wish.preferred));
            PlaceChild(*child, axis, StartOffset(axis, size), size);
        }
        return;
    }

    const SizeWish all = Wish(axis);
    const float surplus = room - all.preferred;
    // Room 200, preferred 300 and minimum 100 give 0.5, halfway between the two. With less room
    // than the minimum it stays at 1, and the line overruns.
    const float shrunk = all.preferred > all.minimum ? Clamp01(-surplus / (all.preferred - all.minimum)) : 0;
    // A surplus of 60 over shares of 1 and 2 is 20 per share: the children grow by 20 and 40.
    const float perShare = surplus > 0 && all.flexible > 0 ? surplus / all.flexible : 0;
    // When flexible children take the surplus, the content fills the inner room and starts right
    // at the padding; otherwise the alignment decides.
    float offset = perShare > 0 ? StartOffset(axis, room - PaddingAlong(axis))
                                : StartOffset(axis, Lerp(all.preferred, all.minimum, shrunk) - PaddingAlong(axis));
    for (Rectangle* child : LaidOut()) {
        const SizeWish wish = WishOf(*child, axis);
        const float size = Lerp(wish.preferred, wish.minimum, shrunk) + wish.flexible * perShare;
        PlaceChild(*child, axis, offset, size);
        offset += size + spacing;
    }
}

} // namespace engine
