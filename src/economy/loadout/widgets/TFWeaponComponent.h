#pragma once

// A weapon slot of a titan or of the pilot.

#include "economy/loadout/items/TFWeapone.h"
#include "engine/ui/control/Slider.h"
#include "ui/UIBase.h"

namespace varno {

class TFWeaponComponent final : public UIBase<TFWeaponComponent> {
public:
    enum class EWidget { Title, WeaponIcon, ExpSlider, Level, Up };

    using UIBase::Refress;
    // The empty slot of somebody whom the player does not own is not shown.
    void Refress(const Shared<TFWeapone>& weapone, const TFItemBase& basePilot);
    void OnFrame() override;

private:
    void SetUIObject() override;

    Ref<Slider> weaponExp;
    Shared<TFWeapone> weaponeInfo;
};

} // namespace varno
