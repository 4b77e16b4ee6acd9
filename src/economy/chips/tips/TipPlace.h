#pragma once

// Where a card goes that explains what a finger is on.

#include "core/Engine.h"
#include "engine/ui/Rectangle.h"

namespace varno::TipPlace {

// Where the widget's pivot is, seen from the card's parent.
Vec2 PointOf(const GameObject& widget, const Rectangle& card);
// Puts the card's pivot there, or as near as keeps all of the card within its parent.
void MoveTo(Rectangle& card, Vec2 point);

} // namespace varno::TipPlace
