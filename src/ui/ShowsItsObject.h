#pragma once

#include "ui/UIComponent.h"

namespace varno {

// Alone decides whether its object is shown, when that follows from more than one thing. SetActive of the other
// components there only tells it what they wish.
class ShowsItsObject : public UIComponent {
public:
    virtual void SetWish(bool isShown) = 0;
};

} // namespace varno
