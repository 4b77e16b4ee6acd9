#pragma once

// The two weapons of the player's titan, each in its own place. A touch takes the other one.

#include "ui/UIComponent.h"

namespace engine {
class Image;
}

namespace varno {

class CountWidget;
class JovBaseCombatWeapon;

class BattleTitanWeaponsWidget final : public UIComponent {
public:
    enum class EWidget { CurCell, OtherCell };

    // Its rounds, or how hot a thrower is.
    class TitanWeaponCell final : public UIComponent {
    public:
        enum class EWidget { IconImage, FillImage, AmmoText, DisableImage, EnableImage };

        void Initialize(const Ref<UIWindow>& window, int32_t slot);
        void RefreshWidget();
        void OnFrame() override;

    private:
        bool Init() override;
        void RegisterListener() override;
        void OnClicked() const;

        int32_t weaponSlot = 0;
        Ref<JovBaseCombatWeapon> hotWeapon;
        Ref<CountWidget> ammoCount;
        Ref<Image> iconImage, fillImage;
    };

private:
    bool Init() override;
};

} // namespace varno
