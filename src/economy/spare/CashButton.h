#pragma once

#include "ui/UIBase.h"

namespace varno {

// A price in any kind of money.
class CashButton final : public UIBase<CashButton> {
public:
    enum class EWidget { cashIcon, cashNum };

    void SetCash(int32_t rid, int32_t num);
};

} // namespace varno
