#pragma once

// The armour that the pilot wears, or how he comes by some.

#include "ui/UIBase.h"

namespace varno {

class TFAgentEquipmentContainer;
class TFEquipment;

class TFAgentArmorComponent final : public UIBase<TFAgentArmorComponent> {
public:
    enum class EWidget { ArmorOne, NoItem, Title, Level, UpLevel, Desc, Icon };

    using UIBase::Refress;
    void Refress(const TFAgentEquipmentContainer& armour);

private:
    void ShowWorn(const TFEquipment& equip);
};

} // namespace varno
