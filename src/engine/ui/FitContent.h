#pragma once

// Gives its own object the size that the content asks for: its text, its picture, or the group that places its
// children.

#include "engine/ui/Layout.h"

namespace engine {

class FitContent final : public UIElement {
public:
    enum class Fit { None, Minimum, Preferred };

    Fit Width() const { return fits[0]; }
    Fit Height() const { return fits[1]; }
    void SetWidth(Fit to) { SetFit(Axis::Horizontal, to); }
    void SetHeight(Fit to) { SetFit(Axis::Vertical, to); }
    // The size that it is about to give, once the content is measured. None where it leaves the size alone.
    std::optional<float> FittingSize(Axis axis) const;

    void OnPlace(Axis axis) override;
    bool SizesItself() const override { return true; }
    void OnShown() override;
    void OnHidden() override;

private:
    void SetFit(Axis axis, Fit to);

    std::array<Fit, 2> fits{Fit::None, Fit::None};
    DrivenRecord driven;
};

} // namespace engine
