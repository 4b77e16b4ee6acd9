#pragma once

// Name, figures and description of a weapon or of armour.

#include "ui/UIBase.h"

namespace varno {

class TFItemWithDesc;

class TFEquipmentComponent final : public UIBase<TFEquipmentComponent> {
public:
    enum class EWidget { titleText, DescContain, Skill, Desc };

    using UIBase::Refress;
    void Refress(const TFItemWithDesc& item);

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> contain;
};

} // namespace varno
