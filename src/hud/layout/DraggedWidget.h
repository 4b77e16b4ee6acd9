#pragma once

// Its object follows the finger, held where it was touched.

#include "ui/UIComponent.h"

namespace varno {

class DraggedWidget : public UIComponent {
protected:
    bool Init() override;
    virtual void OnGrabbed() {}
    virtual void OnMoved() {}

private:
    void OnPointerDown(UIEvent* touch);
    void OnDrag(UIEvent* touch);
    // In the parent, whose units do not change with the object's scale.
    std::optional<Vec3> PlaceOf(const UIEvent& touch) const;

    Vec3 downPos{0}; // from the object to the finger
};

} // namespace varno
