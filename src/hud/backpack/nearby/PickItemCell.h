#pragma once

// A row of the list of nearby things. A touch takes the thing; its flag shows it to the team.

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

class JovAbstractPlayer;
class PickItemDetail;
struct PickItemInfo;

class PickItemCell final : public UICell {
public:
    enum class EWidget { IconImage, NameText, Highlight, BulletRoot, SupplyRoot, WeaponRoot, EquipRoot, SignalBtn };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;
    void OnItemClick();
    // False when no firearm has a free place for it.
    bool AutoEquipComponent(JovAbstractPlayer& host) const;
    void OnSignalBtnClicked();

    Shared<PickItemInfo> info;
    Ref<Image> iconImage;
    Ref<Text> nameText;
    Ref<GameObject> highlight;
    Ref<PickItemDetail> bulletWidget, supplyWidget, weaponWidget, equipmentWidget;
};

} // namespace varno
