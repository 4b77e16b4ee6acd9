#pragma once

#include "core/Engine.h"
#include "varno_protocol.fwd.h"

#include <cstdint>
#include <string_view>

namespace engine {
struct Sprite;
}

namespace varno {

enum class EItemResType {
    ParachuteBase,
    Parachute,
    Hat,
    Cash,
    Backpack,
    TitanChip,
    Agent,
    Skill,
    Componentpieces,
    AccelerateItem,
    OldWeapon,
    TFEquipment,
    TFTitan,
    TFTitanWeapon,
    TFPilotWeapon,
    Buff,
    AdvBuff,
    PilotChip
};

// How a picture and its transparency share one sprite: not at all, side by side, one above the other.
enum class ImageAlphaTexLayout { None, Horizonatal, Vertical };

// What every screen needs to show an item that a player can own or be offered: its name and its icon.
struct ItemResInfo {
    int32_t id = 0;
    int32_t nameId = 0;
    std::string_view iconPath;
    bool isIconSolid = false;
    EItemResType type = EItemResType::ParachuteBase;
    ImageAlphaTexLayout iconLayout = ImageAlphaTexLayout::None;
    // Where the icon comes from if not from its path.
    Shared<Sprite> (*GetSpriteByRid)(int32_t rid) = nullptr;

    Shared<Sprite> GetSprite() const;
};

namespace ItemUtility {
// The kind of any item stands in its rid: 36001 is money.
inline io::quillharbor::varno_protocol::ItemType GetTypeByRid(int32_t rid) {
    return static_cast<io::quillharbor::varno_protocol::ItemType>(static_cast<int8_t>(rid / 1000));
}
} // namespace ItemUtility

} // namespace varno
