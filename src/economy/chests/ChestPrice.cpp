/*
 * Shows what a chest costs and in which currency; the game config says which cash type is silver.
 */
#include "economy/chests/ChestPrice.h"

#include "data/StaticDataManager.h"
#include "economy/chests/ChestTexts.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"

namespace varno {

void ChestPrice::Write(LocalizationText& text, int32_t amount) {
    // 0 gives the word for free, 250 gives "250".
    amount == 0 ? text.SetId(ChestTexts::forFree) : text.SetText(std::to_string(amount));
}

bool ChestPrice::IsSilver(int32_t cashType) {
    return cashType == StaticDataManager::instance().GetGameConfig()->Cash2RId();
}

void ChestPrice::Show(bool isSilver, int32_t amount) const {
    silver->SetActive(isSilver);
    gold->SetActive(!isSilver);
    // The other text keeps what it had.
    Write(isSilver ? *silverText : *goldText, amount);
}

} // namespace varno
