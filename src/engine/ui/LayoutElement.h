#pragma once

// Says how large its object wants to be in a layout, in place of what the object's text, picture or children say; or
// takes it out of the layout.

#include "engine/ui/Layout.h"

namespace engine {

class LayoutElement final : public UIElement {
public:
    bool IgnoresLayout() const { return ignoresLayout; }
    void SetIgnoresLayout(bool to) { SetProperty(ignoresLayout, to); }

    // Below 0 it leaves the word to the others.
    float MinWidth() const { return width.minimum; }
    float MinHeight() const { return height.minimum; }
    float PreferredWidth() const { return width.preferred; }
    float PreferredHeight() const { return height.preferred; }
    float FlexibleWidth() const { return width.flexible; }
    float FlexibleHeight() const { return height.flexible; }
    void SetMinWidth(float to) { SetProperty(width.minimum, to); }
    void SetMinHeight(float to) { SetProperty(height.minimum, to); }
    void SetPreferredWidth(float to) { SetProperty(width.preferred, to); }
    void SetPreferredHeight(float to) { SetProperty(height.preferred, to); }
    void SetFlexibleWidth(float to) { SetProperty(width.flexible, to); }
    void SetFlexibleHeight(float to) { SetProperty(height.flexible, to); }

    SizeWish Wish(Axis axis) const override { return axis == Axis::Horizontal ? width : height; }

    void OnShown() override;
    void OnHidden() override;

private:
    template<class T> void SetProperty(T& property, T to) {
        if (property == to) return;
        property = to;
        if (Shown()) Layout::MarkForRebuild(Rect());
    }

    bool ignoresLayout = false;
    SizeWish width;
    SizeWish height;
};

} // namespace engine
