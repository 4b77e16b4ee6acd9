#pragma once

// Hides whatever lies below its object and outside the shape of the object's graphic. Touches end at its rectangle.

#include "engine/ui/UIElement.h"

namespace engine {

class Mask final : public UIElement {
public:
    // The graphic is drawn too, beside being the shape.
    bool ShowsGraphic() const { return showsGraphic; }
    void SetShowsGraphic(bool to);

    void OnShown() override;
    void OnHidden() override;

private:
    bool showsGraphic = true;
};

} // namespace engine
