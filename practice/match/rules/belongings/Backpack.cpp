/*
 * Keeps the stacks of a backpack and its load in step. Changes of a stack go through SetStack,
 * which also sums up the load that RoomInBackpack measures against. Pack and Unpack move no more
 * than fits or is there, so a stack never goes below zero, and Pack lays the rest beside the
 * fighter.
 */
#include "practice/match/rules/belongings/Backpack.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

namespace {

float WeightOf(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    // A rid belongs to one of four tables, which are tried in turn; grenades are the last resort
    // and are not checked.
    if (const Row bullet = data.GetBullet(rid)) return bullet->Weight();
    if (const Row supply = data.GetSupply(rid)) return supply->Weight();
    if (const Row attachment = data.GetFirearmsAccessories(rid)) return attachment->Weight();
    return data.GetGrenade(rid)->Weight();
}

void SetStack(Match& match, Fighter& fighter, int32_t rid, int32_t count) {
    BackpackPM& backpack = *fighter.backpack;
    if (count <= 0) {
        // An empty stack is removed, not kept with 0.
        backpack.items.Remove(rid);
    } else if (!backpack.items.Add(rid, MakeShared<ItemPM>(rid, rid, count))) {
        // Add fails if there is a stack of this rid already, and then only its count changes.
        backpack.items.Get(rid)->count = count;
    }
    if (fighter.person) News::OfOwn(*fighter.person);
    // Summed up afresh from all stacks, so that rounding errors do not pile up over many changes.
    backpack.currentLoad = 0;
    for (const auto& [each, stack] : backpack.items) {
        backpack.currentLoad += WeightOf(each) * static_cast<float>(stack->count);
    }
    if (fighter.person) News::OfOwn(*fighter.person);
}

} // namespace

int32_t CountInBackpack(const Fighter& fighter, int32_t rid) {
    const Shared<ItemPM> stack = fighter.backpack->items.Get(rid);
    return stack ? stack->count : 0;
}

int32_t RoomInBackpack(const Fighter& fighter, int32_t rid) {
    const float weight = WeightOf(rid);
    // What weighs nothing would mean a division by zero, so it gets a large fixed number instead.
    if (!(weight > 0)) return INT16_MAX;
    // With 70 of 100 loaded and a weight of 0.5 there is room for 60. An overloaded backpack gives
    // 0, not a negative number.
    return std::max(0, ToInteger((fighter.backpack->maxLoad - fighter.backpack->currentLoad) / weight));
}

void Pack(Match& match, Fighter& fighter, Goods goods) {
    // Of 90 with room for 60, 60 are packed and 30 fall. A count of 0 does nothing at all, which
    // callers rely on.
    const int32_t fitting = std::min(goods.count, RoomInBackpack(fighter, goods.rid));
    if (fitting > 0) SetStack(match, fighter, goods.rid, CountInBackpack(fighter, goods.rid) + fitting);
    if (fitting < goods.count) match.The<Loot>().LayBeside(fighter, {goods.rid, goods.count - fitting});
}

int32_t Unpack(Match& match, Fighter& fighter, int32_t rid, int32_t count) {
    const int32_t there = CountInBackpack(fighter, rid);
    // A negative count takes nothing, and one that is too large takes all there is.
    const int32_t taken = std::clamp(count, 0, there);
    if (taken > 0) SetStack(match, fighter, rid, there - taken);
    return taken;
}

} // namespace practice
