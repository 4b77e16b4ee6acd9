/*
 * Keeps a chip's level in step with its experience and defines two sort orders for chips.
 */
#include "economy/chips/model/WaferInfo.h"

#include <tuple>

namespace varno {

namespace {
auto WorthOf(const WaferInfo& chip) {
    // Negated, so that higher levels and qualities come first. The uid settles ties between
    // otherwise equal chips.
    return std::tuple(-chip.Level(), -chip.Quality(), chip.Type(), chip.staticInfo.rid, chip.uid);
}
} // namespace

void WaferInfo::UpdateExp(int32_t to) {
    exp = to;
    levelInfo.SetValue(staticInfo.GetLevelInfoByExp(exp));
}

bool WaferInfo::SortUnEquip(const Shared<WaferInfo>& a, const Shared<WaferInfo>& b) {
    return WorthOf(*a) < WorthOf(*b);
}

bool WaferInfo::SortCompose(const Shared<WaferInfo>& a, const Shared<WaferInfo>& b) {
    const bool aIsFood = a->Type() == EWaferType::Exp, bIsFood = b->Type() == EWaferType::Exp;
    // The swapped arguments turn the order round: level 1 comes before level 5.
    return aIsFood != bIsFood ? aIsFood : SortUnEquip(b, a);
}

} // namespace varno
