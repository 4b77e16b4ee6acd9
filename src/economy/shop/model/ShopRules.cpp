/*
 * Says for each kind of shop thing when it is owned, what is equipped and which player fields
 * announce a change. ShopFactory makes one ShopBase per entry, and that ShopBase keeps a reference
 * to its entry, calls owns and equipped with the player's model and the game config, and follows
 * the listed fields. The titan and both parachute parts are decided by the config alone, so they
 * list no fields.
 */
#include "economy/shop/model/ShopRules.h"

#include "economy/loadout/items/TFPolit.h"
#include "protocol/models/PlayerPM.h"

#include "economy_generated.h"

#include <algorithm>

namespace varno {

std::span<const ShopRules> ShopRules::All() {
    using Player = const PlayerPM&;
    using Config = const fbs::GameConfig&;
    // A rid of 0 means that nothing is equipped: 0 with a fallback of 500 gives 500, while 512
    // stays 512. Being static, it can be used by the lambdas of the table without a capture.
    static constexpr auto orElse = [](int32_t rid, int32_t fallback) { return rid != 0 ? rid : fallback; };
    static constexpr auto ownsSkill = [](int32_t rid, Player player, Config config) {
        // Serves active and passive skills alike. The default skill counts as owned even when the
        // player's list lacks it.
        return std::ranges::count(*player.skills, rid) > 0 || rid == config.DefaultSkill();
    };

    // ShopFactory creates the kinds in this order. The passive skill has no fallback, so its
    // equipped rid may be 0.
    static const ShopRules rules[] = {
        {
            .type = EShopItemType::Titan,
            .owns = [](int32_t rid, Player, Config config) { return rid == config.DefaultTitan(); },
            .equipped = [](Player, Config config) { return config.DefaultTitan(); },
        },
        {
            .type = EShopItemType::Agent,
            .owns = [](int32_t rid, Player, Config) { return std::ranges::count(TFPolit::OwnedAgents(), rid) > 0; },
            .equipped = [](Player player, Config config) { return orElse(player.equipAgent, config.DefaultAgent()); },
            .ownedFields = {TFPolit::ownedFields.begin(), TFPolit::ownedFields.end()},
            .equippedFields = {ProxyModelIndex::PlayerPM_equipAgent},
        },
        {
            .type = EShopItemType::Skill,
            .owns = ownsSkill,
            .equipped = [](Player player, Config config) { return orElse(player.equipSkill, config.DefaultSkill()); },
            .ownedFields = {ProxyModelIndex::PlayerPM_skills},
            .equippedFields = {ProxyModelIndex::PlayerPM_equipSkill},
        },
        {
            .type = EShopItemType::SkillPassive,
            .owns = ownsSkill,
            .equipped = [](Player player, Config) { return player.equipPassiveSkill; },
            .ownedFields = {ProxyModelIndex::PlayerPM_skills},
            .equippedFields = {ProxyModelIndex::PlayerPM_equipPassiveSkill},
        },
        {
            .type = EShopItemType::Hat,
            .owns =
                [](int32_t rid, Player player, Config config) {
                    // Both default hats count as owned, though just DefaultHat stands in when no
                    // hat is equipped.
                    return player.ownedHat.Contains(rid) || rid == config.DefaultHat() || rid == config.DefaultHat2();
                },
            .equipped = [](Player player, Config config) { return orElse(player.equipHat, config.DefaultHat()); },
            .ownedFields = {ProxyModelIndex::PlayerPM_ownedHat},
            .equippedFields = {ProxyModelIndex::PlayerPM_equipHat},
            .isCounted = true,
        },
        {
            .type = EShopItemType::BackPack,
            .owns =
                [](int32_t rid, Player player, Config config) {
                    // As with the hats, two defaults are owned and DefaultBackpack is the one that
                    // stands in.
                    return player.ownedBackpack.Contains(rid) || rid == config.DefaultBackpack() ||
                           rid == config.DefaultBackpack2();
                },
            .equipped = [](Player player,
                           Config config) { return orElse(player.equipBackpack, config.DefaultBackpack()); },
            .ownedFields = {ProxyModelIndex::PlayerPM_ownedBackpack},
            .equippedFields = {ProxyModelIndex::PlayerPM_equipBackpack},
            .isCounted = true,
        },
        {
            .type = EShopItemType::ParachutePattern,
            .owns = [](int32_t rid, Player, Config config) { return rid == config.DefaultParachute(); },
            .equipped = [](Player, Config config) { return config.DefaultParachute(); },
            .isCounted = true,
        },
        {
            .type = EShopItemType::ParachuteBackground,
            .owns = [](int32_t rid, Player, Config config) { return rid == config.DefaultParachuteBase(); },
            .equipped = [](Player, Config config) { return config.DefaultParachuteBase(); },
            .isCounted = true,
        },
    };
    // The span and the reference in each ShopBase point into this array, so it has to be static; a
    // local one would be gone on return.
    return rules;
}

} // namespace varno
