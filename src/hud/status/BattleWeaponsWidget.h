#pragma once

// The two firearms that a player carries, with what is in them and what he has for them. The first cell is the one that
// he held last; a touch takes a cell's weapon in hand.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class JovAbstractPlayer;
class JovPlayerHandle;

class BattleWeaponsWidget final : public UIComponent {
public:
    enum class EWidget { CurCell, OtherCell };
    class WeaponCell;

    void SetPlayer(const Ref<JovPlayerHandle>& player);

private:
    bool Init() override;

    Ref<WeaponCell> curCell, otherCell;
};

class BattleWeaponsWidget::WeaponCell final : public UIComponent {
public:
    enum class EWidget { IconImage, CurAmmo, MaxAmmo, DisableImage, EnableImage, First, Second };

    void Initialize(const Ref<UIWindow>& window, bool isCurWeapon);
    void SetPlayer(const Ref<JovPlayerHandle>& player);

    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshWidget();
    void OnClicked();

    Ref<Text> curAmmoText, maxAmmoText;
    Ref<Image> iconImage;
    Ref<JovAbstractPlayer> owner;
    bool isCurweapon = false;
    int32_t weaponSlot = 0;
};

} // namespace varno
