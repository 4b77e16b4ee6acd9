#pragma once

// A pilot's name, and his portrait where the template has a place for it.

#include "economy/loadout/items/TFPolit.h"
#include "ui/UIBase.h"

namespace varno {

class TFAgentFaceComponent final : public UIBase<TFAgentFaceComponent> {
public:
    enum class EWidget { Title, FaceSp };

    using UIBase::Refress;
    void Refress(const TFPolit& pilot);
};

} // namespace varno
