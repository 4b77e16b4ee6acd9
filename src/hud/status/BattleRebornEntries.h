#pragma once

// The lines of the card that tells the dead who killed them, and with what. A line whose id the static data lacks stays
// hidden.

#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

class UIImage;

class BattleRebornContentWidget final : public UIComponent {
public:
    enum class EWidget { Name, Icon };

    void ShowName(std::string_view name);
    // A weapon or a piece of armour.
    void ShowItem(int32_t rid, int32_t level);
    void ShowSkill(int32_t rid);
    void ShowTitan(int32_t rid, int32_t level);

private:
    bool Init() override;
    void Show(std::string_view name, int32_t iconRid);

    Ref<Text> nameText;
    Ref<UIImage> iconImage;
};

// About his titan.
class BattleRebornTitanWidget final : public UIComponent {
public:
    enum class EWidget { KillerRoot, WeaponRoot, SkillRoot };

    void HideAll();

    Ref<BattleRebornContentWidget> killerWidget, weaponWidget, skillWidget;

private:
    bool Init() override;
};

// About the killer himself.
class BattleRebornPlayerWidget final : public UIComponent {
public:
    enum class EWidget { KillerRoot, WeaponRoot, SkillRoot, AmmorRoot };

    void HideAll();

    Ref<BattleRebornContentWidget> killerWidget, weaponWidget, skillWidget, ammorWidget;

private:
    bool Init() override;
};

} // namespace varno
