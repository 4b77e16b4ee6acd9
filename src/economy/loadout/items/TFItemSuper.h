#pragma once

// Whatever a loadout screen shows: a titan, a pilot, a weapon, armour or a skill. It is filled from the static data,
// the server's shop list and the player's own records, and never changed by a screen.
//
// Its unique id is the rid, until the player owns it: then titans, weapons and armour go by the uid of their record.

#include "core/Engine.h"
#include "data/UISpriteUtility.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

class TFItemSuper : public TemplateForCell {
public:
    enum class ItemType { Titan, Pilot, PilotWeapone, TitanWeapone, PilotArmor, PilotSkill, TitanSkill };

    explicit TFItemSuper(ItemType itemType) : itemType(itemType) {}

    // Read only when it is shown: those of all items together would take a frame.
    Shared<Sprite> sprite() const { return UISpriteUtility::GetSprite(iconPath); }

    const ItemType itemType;
    int32_t title = 0;
    std::string_view iconPath;
    // Of the player; for a titan's skill, of the titan.
    int32_t levelUnlocked = 0;
    bool isEquiped = false;
    bool isSelected = false;
    // The greater comes first.
    int32_t sort = 0;
    int32_t rid = 0;
    // From 1. A pilot's skill has none.
    int32_t level = 0;
};

} // namespace varno
