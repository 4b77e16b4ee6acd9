#pragma once

// A kind of chip and its levels, as the static data has them. WaferUtility keeps one for each rid, for the whole run.

#include "data/Row.h"
#include "economy/chips/model/EWaferType.h"
#include "economy/chips/model/WaferAttrInfo.h"

#include <vector>

namespace varno {

struct WaferLevelInfo {
    bool IsLastLevel() const { return !nextLevelInfo; }
    // Its number, or "Max".
    std::string LevelDisplay() const;
    // Null when the level does nothing to that attribute.
    const WaferAttrInfo* FindAttr(int32_t type) const;

    int32_t level = 0;
    int32_t minExp = 0;
    int32_t maxExp = 0; // where the next level begins; 0 on the last one
    const WaferLevelInfo* preLevelInfo = nullptr;
    const WaferLevelInfo* nextLevelInfo = nullptr;
    std::vector<WaferAttrInfo> attrInfoList;
    // What a task chip does, in words.
    std::vector<const fbs::TextDisplay*> textDisplayList;
};

struct WaferStaticInfo {
    // The attributes that it names must be registered by now.
    explicit WaferStaticInfo(const fbs::TFxTitanChip& row);
    // Its levels know each other.
    WaferStaticInfo(const WaferStaticInfo&) = delete;
    WaferStaticInfo& operator=(const WaferStaticInfo&) = delete;

    // Where its last level begins.
    int32_t MaxExp() const { return levelInfoList.empty() ? 0 : levelInfoList.back().minExp; }
    // 0 and null below its first level.
    int32_t GetLevel(int32_t exp) const;
    const WaferLevelInfo* GetLevelInfoByLevel(int32_t level) const;
    const WaferLevelInfo* GetLevelInfoByExp(int32_t exp) const { return GetLevelInfoByLevel(GetLevel(exp)); }
    // What a chip with so much experience passes on when it is fed to another.
    float CalcComposeExp(int32_t exp) const { return static_cast<float>(expConst) + static_cast<float>(exp) * expRate; }

    int32_t rid = 0;
    int32_t nameId = 0;
    float expRate = 0;
    int32_t expConst = 0;
    int32_t quality = 0; // 1 to 4
    EWaferType type = EWaferType::Count;
    std::string_view iconPath;
    // Of the chips that share one above 0, a page takes only one.
    int32_t limitId = 0;
    std::vector<WaferLevelInfo> levelInfoList; // ascending
};

} // namespace varno
