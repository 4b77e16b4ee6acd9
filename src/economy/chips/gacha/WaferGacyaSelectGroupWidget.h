#pragma once

// One pool: its name, its two ways to roll, and a look at what is in it.

#include "ui/UIComponent.h"

namespace varno {

struct WaferGacyaSelectGroupInfo;

class WaferGacyaSelectGroupWidget final : public UIComponent {
public:
    enum class EWidget { NameText, IconImage, GacyaBtn1, GacyaBtn2, DetailBtn };

    void Set(const WaferGacyaSelectGroupInfo& pool);
};

} // namespace varno
