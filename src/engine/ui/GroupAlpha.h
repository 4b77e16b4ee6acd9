#pragma once

// Makes everything on and below its object more or less transparent at once.

#include "engine/ui/UIElement.h"

namespace engine {

class GroupAlpha final : public UIElement {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float to);
    // Whether touches meet anything on and below its object.
    bool touchable = true;

    void OnShown() override;
    void OnHidden() override;

private:
    float alpha = 1;
};

} // namespace engine
