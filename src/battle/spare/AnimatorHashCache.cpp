/*
 * Finds the hash of an animator state from three enum values. HashAll spells the path of each
 * listed combination and hashes it, once, at the first lookup; after that GetAnimHash only
 * searches the table by the number that KeyOfAnim makes of the three. The name arrays are read by
 * enum value, so they must keep the order of the enums.
 */
#include "battle/spare/AnimatorHashCache.h"

#include "core/Engine.h"
#include "engine/animation/AnimatorController.h"

#include <fmt/format.h>

#include <array>

namespace varno {

namespace {

using AnimHashes = OrderedMap<int32_t, int32_t>;

constexpr std::array layerNames{"Base", "UpperBody"};
constexpr std::array groupNames{"Movement", "WeaponMove", "Idle", "Die",          "Jump",    "Fall",   "Swim",
                                "Crouch",   "Grovel",     "Fist", "AssaultRifle", "ShotGun", "Pistol", "SniperRifle"};
constexpr std::array stateNames{"Idle", "Left", "Right",  "Movement", "WeaponMove", "Start",  "Start2",
                                "End",  "Aim",  "Attack", "Reload",   "Equip",      "Unequip"};
// Catches a name too many or too few, but not two that are swapped, which would silently give the
// hash of another state.
static_assert(layerNames.size() == size_t(EAnimLayer1::Count) && groupNames.size() == size_t(EAnimLayer2::Count) &&
              stateNames.size() == size_t(EAnimLayer3::Count));

// Counts like digits, so no two combinations share a key as long as each value is below its Count.
// UpperBody, Pistol, Reload: (1 * 14 + 12) * 13 + 10 = 348.
int32_t KeyOfAnim(EAnimLayer1 layer, EAnimLayer2 group, EAnimLayer3 state) {
    return (int32_t(layer) * int32_t(EAnimLayer2::Count) + int32_t(group)) * int32_t(EAnimLayer3::Count) +
           int32_t(state);
}

AnimHashes HashAll() {
    using enum EAnimLayer1;
    using Group = EAnimLayer2;
    using State = EAnimLayer3;
    AnimHashes hashDic;
    const auto add = [&](EAnimLayer1 layer, Group group, std::initializer_list<State> states) {
        for (const State state : states) {
            // For the same three this gives "UpperBody.Pistol.Reload".
            const std::string path = fmt::format("{}.{}.{}", layerNames.at(size_t(layer)), groupNames.at(size_t(group)),
                                                 stateNames.at(size_t(state)));
            hashDic.Add(KeyOfAnim(layer, group, state), AnimatorHash(path));
        }
    };
    // A combination missing from these lists is answered with -1, even if the animator has it, so
    // a new state must be added here too.
    for (const Group group : {Group::Movement, Group::WeaponMove, Group::Idle, Group::Die})
        add(Base, group, {State::Idle});
    add(Base, Group::Jump, {State::Idle, State::Left, State::Right});
    add(Base, Group::Fall, {State::Idle, State::Movement});
    add(Base, Group::Swim, {State::Movement});
    add(Base, Group::Crouch, {State::Movement, State::WeaponMove});
    add(Base, Group::Grovel, {State::Movement, State::Start, State::Start2, State::End});
    add(UpperBody, Group::Idle, {State::Idle});
    add(UpperBody, Group::Fist, {State::Idle, State::Aim, State::Attack, State::Reload});
    for (const Group gun : {Group::AssaultRifle, Group::ShotGun, Group::Pistol, Group::SniperRifle})
        add(UpperBody, gun, {State::Idle, State::Aim, State::Attack, State::Reload, State::Equip, State::Unequip});
    return hashDic;
}

} // namespace

int32_t AnimatorHashCache::GetAnimHash(EAnimLayer1 layer, EAnimLayer2 group, EAnimLayer3 state) {
    static const AnimHashes hashDic = HashAll();
    // Base, Pistol, Reload has the key 166, which was not added, so the answer is -1.
    const int32_t* hash = hashDic.Find(KeyOfAnim(layer, group, state));
    return hash ? *hash : -1;
}

} // namespace varno
