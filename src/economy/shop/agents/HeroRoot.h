#pragma once

// A red dot on a button until that was touched once on this phone. It is remembered by the name of its object.

#include "ui/UIBase.h"

namespace varno {

class HeroRoot final : public UIBase<HeroRoot> {
public:
    enum class EWidget { RedPoint };

    void ClickRoot();

private:
    void SetUIObject() override { RedPointControl(); }
    void RedPointControl();
};

} // namespace varno
