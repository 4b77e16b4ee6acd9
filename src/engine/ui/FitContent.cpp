/*
 * Turns the size wish that Layout measures into the object's own width or height. A changed fit
 * only marks the layout; the size is set when OnPlace is called for an axis.
 */
#include "engine/ui/FitContent.h"

namespace engine {

DESCRIBE(FitContent, UIElement) {
    fields("width", &FitContent::Width, &FitContent::SetWidth);
    fields("height", &FitContent::Height, &FitContent::SetHeight);
}

void FitContent::SetFit(Axis axis, Fit to) {
    Fit& fit = fits[static_cast<size_t>(axis)];
    if (fit == to) return;
    fit = to;
    if (Shown()) Layout::MarkForRebuild(Rect());
}

std::optional<float> FitContent::FittingSize(Axis axis) const {
    const Fit fit = fits[static_cast<size_t>(axis)];
    if (fit == Fit::None || !Shown()) return {};
    const SizeWish wish = Layout::WishOf(Rect(), axis);
    return fit == Fit::Minimum ? wish.minimum : wish.preferred;
}

// The horizontal pass has to come first: it empties the record of driven sizes, and the vertical
// one adds to it. In the other order the height's entry would be lost.
void FitContent::OnPlace(Axis axis) {
    if (axis == Axis::Horizontal) driven.Clear();
    const std::optional<float> size = FittingSize(axis);
    if (!size) return;
    driven.Add(Rect(), DrivenSize);
    if (axis == Axis::Horizontal)
        Rect().SetWidth(*size);
    else
        Rect().SetHeight(*size);
}

void FitContent::OnShown() { Layout::MarkForRebuild(Rect()); }

void FitContent::OnHidden() { driven.Clear(); }

} // namespace engine
