#pragma once

#include <cstdint>

namespace varno {

// The kinds of things in the shop, as its tables and events number them.
enum class EShopItemType : int32_t {
    None,
    ParachuteBackground = 11,
    ParachutePattern,
    Hat,
    BackPack,
    Skill,
    SkillPassive,
    Agent,
    Titan
};

constexpr bool IsParachute(EShopItemType type) {
    return type == EShopItemType::ParachuteBackground || type == EShopItemType::ParachutePattern;
}

} // namespace varno
