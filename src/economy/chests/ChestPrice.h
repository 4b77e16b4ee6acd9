#pragma once

// The price of a chest, as all of its screens show it.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class LocalizationText;

struct ChestPrice {
    // The number, or the word for free.
    static void Write(LocalizationText& text, int32_t amount);
    static bool IsSilver(int32_t cashType);

    // One of the two marks, and the amount in the text that belongs to it.
    void Show(bool isSilver, int32_t amount) const;

    Ref<GameObject> silver;
    Ref<GameObject> gold;
    Ref<LocalizationText> silverText;
    Ref<LocalizationText> goldText;
};

} // namespace varno
