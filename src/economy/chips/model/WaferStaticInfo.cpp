/*
 * Turns a static chip row into the levels that the rest of the code asks about. The constructor
 * gathers attribute levels and task levels into one list through the two LevelOf overloads, sorts
 * it by level, and only then links neighbours. Lookups by experience go through GetLevel to a
 * number, and from there by position into the list. The links point into the list itself, so it
 * must not grow, shrink or be sorted again afterwards.
 */
#include "economy/chips/model/WaferStaticInfo.h"

#include "core/text/NumericStringManager.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/base/Log.h"

#include "common_generated.h"
#include "titan_generated.h"

#include <algorithm>

namespace varno {

namespace {

// Effects on one attribute share one entry: the first creates it from the registered kind, later
// ones add their value to it. An effect whose attribute is not registered is logged and left out,
// and the rest of the level still loads.
void AddEffect(std::vector<WaferAttrInfo>& attrs, const fbs::TFxAttributeEffectData& effect) {
    const WaferAttrStaticInfo* kind = WaferUtility::TryGetAttrStaticInfo(effect.AttributeEnum());
    if (!kind) return Log::Error("{} is not AttrType", effect.AttributeEnum());
    const auto known = std::ranges::find(attrs, kind->type, &WaferAttrInfo::Type);
    (known != attrs.end() ? *known : attrs.emplace_back(*kind)).AddValue(effect);
}

WaferLevelInfo LevelOf(const fbs::TFxTitanChipAttributePlus& row) {
    WaferLevelInfo level{.level = row.Level(), .minExp = row.MinExp()};
    for (const fbs::TFxAttributeEffectData* effect : Each(Row(row.AttributePlus())->Effect())) {
        // Hidden effects never reach the list, so FindAttr does not find them either.
        if (!effect->IsHide()) AddEffect(level.attrInfoList, *effect);
    }
    return level;
}

WaferLevelInfo LevelOf(const fbs::TFxTitanChipTaskPlus& row) {
    WaferLevelInfo level{.level = row.Level(), .minExp = row.MinExp()};
    for (const fbs::TextDisplay* line : Each(row.Description())) level.textDisplayList.push_back(line);
    return level;
}

} // namespace

std::string WaferLevelInfo::LevelDisplay() const {
    return IsLastLevel() ? "Max" : NumericStringManager::GetNumber(level);
}

// The pointer leads into attrInfoList and lasts only as long as that list is left alone.
const WaferAttrInfo* WaferLevelInfo::FindAttr(int32_t type) const {
    const auto found = std::ranges::find(attrInfoList, type, &WaferAttrInfo::Type);
    return found == attrInfoList.end() ? nullptr : &*found;
}

WaferStaticInfo::WaferStaticInfo(const fbs::TFxTitanChip& row)
    : rid(row.Rid()), nameId(Row(row.Res())->Title()), expRate(row.ExpTransformFactor()), expConst(row.SelfExp()),
      quality(row.Quality()), type(WaferUtility::AdaptType(row.ChipType())), iconPath(TextOf(Row(row.Res())->Icon())),
      limitId(row.TaskChipSubType()) {
    for (const auto* level : Each(row.LevelAttributePlus())) levelInfoList.push_back(LevelOf(*level));
    for (const auto* level : Each(row.LevelTaskPlus())) levelInfoList.push_back(LevelOf(*level));
    // Sorting moves the elements, so it has to come before any of them is pointed to.
    std::ranges::sort(levelInfoList, {}, &WaferLevelInfo::level);
    // With minExp of 0, 100 and 300 the levels get maxExp 100, 300 and 0; the last keeps its
    // default, as it has no next level.
    for (size_t i = 1; i < levelInfoList.size(); ++i) {
        WaferLevelInfo &lower = levelInfoList[i - 1], &higher = levelInfoList[i];
        lower.nextLevelInfo = &higher;
        lower.maxExp = higher.minExp;
        higher.preLevelInfo = &lower;
    }
}

// Stops at the first level that is out of reach, so minExp has to rise with the level. With minExp
// of 0, 100 and 300, 150 passes the first two, stops at the third and gives level 2.
int32_t WaferStaticInfo::GetLevel(int32_t exp) const {
    int32_t reached = 0;
    for (const WaferLevelInfo& each : levelInfoList) {
        if (exp < each.minExp) break;
        reached = each.level;
    }
    return reached;
}

const WaferLevelInfo* WaferStaticInfo::GetLevelInfoByLevel(int32_t level) const {
    // The level serves as a position, which holds as long as levels are numbered from 1 without
    // gaps. The 0 that GetLevel returns below the first level ends up as null here.
    return level >= 1 && level <= std::ssize(levelInfoList) ? &levelInfoList[static_cast<size_t>(level - 1)] : nullptr;
}

} // namespace varno
