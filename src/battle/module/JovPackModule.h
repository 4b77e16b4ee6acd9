#pragma once

// Tells the screens how heavy the host's backpack is and may be: when that changes, and when one of them asks with
// Pack_Weight_RequestUpdate. Everybody else's is silent.

#include "battle/module/JovBaseModule.h"

namespace varno {

class JovPackModule final : public JovBaseModule {
public:
    void Init(JovAbstractPlayer& owner) override;

private:
    void TellCurWeight();
    void TellMaxWeight();
};

} // namespace varno
