/*
 * Places a card near a widget, with both points measured in the space of the card's parent.
 */
#include "economy/chips/tips/TipPlace.h"

#include <glm/common.hpp>

namespace varno::TipPlace {

Vec2 PointOf(const GameObject& widget, const Rectangle& card) {
    return card.Parent()->Object().PointToLocal(widget.Position());
}

void MoveTo(Rectangle& card, Vec2 point) {
    const Area room = card.Parent()->Local(), own = card.Local();
    // These bound the pivot so that the card's edges stay inside the parent. If the card is larger
    // than the parent, lowest wins and the overflow goes to the right and the top.
    const Vec2 lowest(room.x - own.x, room.y - own.y), highest(room.Right() - own.Right(), room.Top() - own.Top());
    card.Object().SetLocalPosition({glm::max(lowest, glm::min(point, highest)), 0});
}

} // namespace varno::TipPlace
