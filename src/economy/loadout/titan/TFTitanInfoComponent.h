#pragma once

// A titan's name, level and figures. Those of the active titan count its chips.

#include "economy/loadout/items/TFTitan.h"
#include "ui/UIBase.h"

namespace varno {

class TFTitanInfoComponent final : public UIBase<TFTitanInfoComponent> {
public:
    enum class EWidget { Title, Level, ValueOne, ValueTwo, ValueThree };

    void Refress(const Shared<TFTitan>& titan);
    void Refress() override;

private:
    void RegisterListener() override;
    std::string ShowInfo(const TFDescBase& desc) const;

    Shared<TFTitan> titanInfo;
};

} // namespace varno
