#pragma once

// Titan chips and the pages on which they sit.

#include <cstdint>
#include <string>
#include <vector>

namespace varno {

// All that is on a page, by uid and in the order of the slots.
struct InstalledChips {
    std::vector<int32_t> attack;
    std::vector<int32_t> defence;
    std::vector<int32_t> task;

    bool operator==(const InstalledChips&) const = default;
};

void InstallTitanChip(int32_t titanUid, int32_t pageUid, const InstalledChips& chips);
void RenameTitanChipMainboard(int32_t titanUid, int32_t pageUid, const std::string& name);
void ActiveTitanChipMainboard(int32_t titanUid, int32_t pageUid);
// The dead ones are fed to the target.
void LevelUpTitanChip(int32_t targetUid, const std::vector<int32_t>& deadUids);

} // namespace varno
