#pragma once

#include "ui/UIBase.h"

namespace varno {

// On a button that leads to the chests: a red dot while one of them is free.
class ChestRoot final : public UIBase<ChestRoot> {
public:
    enum class EWidget { RedPoint };

    void Refress() override;

private:
    void RegisterListener() override;
};

} // namespace varno
