#pragma once

#include "ui/UIBase.h"

namespace varno {

struct AdvSupply;

// The supply that the player holds, of either family, on the colour of its quality.
class AdvVarnoComponent final : public UIBase<AdvVarnoComponent> {
public:
    enum class EWidget { Image, Text, Bg };

    void fressUI(const AdvSupply& supply);
};

} // namespace varno
