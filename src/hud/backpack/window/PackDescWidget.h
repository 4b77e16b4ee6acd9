#pragma once

// Says what the selected thing is, and offers the buttons for what can be done with it where it is.

#include "engine/ui/Text.h"
#include "hud/backpack/window/PackBaseCell.h"

namespace varno {

class JovAbstractPlayer;

class PackDescWidget final : public UIComponent {
public:
    enum class EWidget { UseBtn, EquipBtn1, EquipBtn2, DropBtn, UnEquipBtn, PickBtn, NameText, DescText, EquipBtn };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnItemSelected(const Ref<PackBaseCell>& cell);
    void ShowButtons(int32_t rid);

    // Calls act(host, info) if the player is there and the selected cell has an info of that class.
    template<class Info, class Act> void With(Act act) const;
    void Use();
    void Pick();
    void SendEquip(int32_t weaponSlot);
    void SendEquipGrenade();
    void UnEquip(bool isIntoBackpack);
    void Drop();

    Ref<Text> nameText, descText;
    Ref<PackBaseCell> selectedCell;
};

} // namespace varno
