#pragma once

// What an item gains with its next level, and how long that takes.

#include "data/Row.h"
#include "data/Tables.h"
#include "ui/UIComponent.h"

namespace varno {

class SimpleObjPool;
struct OwnedItem;

class TFBaseUpgradeInfo final : public UIComponent {
public:
    enum class EWidget { NAME_TEXT, LV1_TEXT, LV2_TEXT, NEED_TIME, ROOT_BAR, UPGRADE_SLOT, SLOT_UNLOCKTXT, SKILL_ICON };

    // Of an item that has a next level.
    void InitData(const OwnedItem& item);

private:
    bool Init() override;
    void ShowTitan(Row<fbs::TFxTitan> titan, int32_t level);
    void ShowChipSlots(const fbs::TFxTitanAttribute& now, const fbs::TFxTitanAttribute& next);
    void SetSkill(Row<fbs::TFxTitan> titan, const fbs::TFxTitanAttribute& now, const fbs::TFxTitanAttribute& next);
    template<class Firearm> void ShowWeapon(Row<Firearm> weapon, int32_t level);
    void ShowArmour(Row<fbs::TFxPilotEquipment> armour, int32_t level);
    // `figure` reads a row of the levels.
    template<class Item, class Figure> void AddProcessBar(int32_t nameId, Row<Item> item, int32_t level, Figure figure);

    Ref<SimpleObjPool> bars;
    Ref<SimpleObjPool> chipSlots;
};

} // namespace varno
