#pragma once

// The player's silver and gold in the top bar or, when a screen asks for it with CashType_Show, his chips.

#include "ui/UIBase.h"

#include <optional>

namespace varno {

enum class CashTopType : int32_t { cashItem, chipItem };

class MoneyTopPanel final : public UIBase<MoneyTopPanel> {
public:
    // Money 1 is silver and money 2 gold, the other way round than in PlayerPM. Chip 1 is for hats, chip 2 for
    // backpacks.
    enum class EWidget { Money1Img, Money2Img, Chip1Img, Chip2Img, Money1Text, Monet2Text, Chip1Text, Chip2Text };

    // From now on the bar shows what is left after this payment, whatever is won with it, until the prize has been
    // seen.
    static void KeepSecret(int32_t cashRid, int32_t paid);
    static void Reveal();

private:
    struct Money {
        int32_t silver = 0;
        int32_t gold = 0;
    };

    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;
    void Refress() override;
    void CashTypeChange(CashTopType type);

    // There is one.
    static inline Ref<MoneyTopPanel> bar;
    std::optional<Money> withoutPrize;
};

} // namespace varno
