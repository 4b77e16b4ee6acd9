/*
 * Marks the tree of its object in the canvas when the mask appears, disappears, or switches its
 * graphic while it is shown.
 */
#include "engine/ui/Mask.h"

#include "engine/ui/Canvas.h"

namespace engine {

DESCRIBE(Mask, UIElement) { fields("showsGraphic", &Mask::ShowsGraphic, &Mask::SetShowsGraphic); }

void Mask::SetShowsGraphic(bool to) {
    if (to == showsGraphic) return;
    showsGraphic = to;
    if (Shown()) Canvas::MarkTree(Object());
}

void Mask::OnShown() { Canvas::MarkTree(Object()); }

void Mask::OnHidden() { Canvas::MarkTree(Object()); }

} // namespace engine
