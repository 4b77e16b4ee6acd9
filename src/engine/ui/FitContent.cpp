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

void FitContent::OnPlace(Axis axis) {
    if (axis == Axis::Horizontal) driven.Clear();
    const Fit fit = fits[static_cast<size_t>(axis)];
    if (fit == Fit::None) return;
    driven.Add(Rect(), DrivenSize);
    const SizeWish wish = Layout::WishOf(Rect(), axis);
    const float size = fit == Fit::Minimum ? wish.minimum : wish.preferred;
    if (axis == Axis::Horizontal)
        Rect().SetWidth(size);
    else
        Rect().SetHeight(size);
}

void FitContent::OnShown() { Layout::MarkForRebuild(Rect()); }

void FitContent::OnHidden() { driven.Clear(); }

} // namespace engine
