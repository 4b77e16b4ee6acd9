#pragma once

// All titans, owned or not, through which the player pages.

#include "economy/loadout/containers/PreparedItemContain.h"
#include "economy/loadout/items/TFTitan.h"

namespace varno {

class TFTitanContainer final : public PreparedItemContain<TFTitan> {
public:
    TFTitanContainer() : PreparedItemContain(TFItemSuper::ItemType::Titan, EventID::TitanSelect) {}

    void InitContainer() override;
    // Is told on the bus.
    void SetSelectedElement(const Shared<TFTitan>& titan) override;

    // Beside the selected one. None at the ends.
    Shared<TFTitan> GetNext() const { return Beside(1); }
    Shared<TFTitan> GetPre() const { return Beside(-1); }
    bool isHasNext() const { return GetNext() != nullptr; }
    bool isHasPre() const { return GetPre() != nullptr; }

    // The hangar shows where the titan is weak.
    bool CanshowWeakness = false;

private:
    void UpateShopPolit();
    void UpatePolit();
    void UpateWeaponePolit();
    Shared<TFTitan> Beside(int32_t step) const;
};

} // namespace varno
