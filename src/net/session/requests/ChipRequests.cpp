/*
 * Turns changes to a titan's chips and chip pages into protobuf messages and sends them through
 * SendRequest. The page requests name both the titan and the page, while levelling up names only
 * chips. No local model is touched, so a caller sees no change from the call itself.
 */
#include "net/session/requests/ChipRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void InstallTitanChip(int32_t titanUid, int32_t pageUid, const InstalledChips& chips) {
    pb::InstallTitanChipParam param;
    param.set_titanuid(titanUid);
    param.set_mainboarduid(pageUid);
    // The message starts empty, so the three lists hold just what the caller gave, in the same
    // order. An empty vector adds no entries.
    param.mutable_attackchipuids()->Add(chips.attack.begin(), chips.attack.end());
    param.mutable_defencechipuids()->Add(chips.defence.begin(), chips.defence.end());
    param.mutable_taskchipuids()->Add(chips.task.begin(), chips.task.end());
    SendRequest(fb::VarnoChannel::TF_INSTALL_TITAN_CHIP, param);
}

void RenameTitanChipMainboard(int32_t titanUid, int32_t pageUid, const std::string& name) {
    pb::RenameTitanChipMainboardParam param;
    param.set_titanuid(titanUid);
    param.set_mainboarduid(pageUid);
    param.set_name(name);
    SendRequest(fb::VarnoChannel::TF_RENAME_TITAN_CHIP_MAINBOARD, param);
}

void ActiveTitanChipMainboard(int32_t titanUid, int32_t pageUid) {
    pb::ActiveTitanChipMainboardParam param;
    param.set_titanuid(titanUid);
    param.set_mainboarduid(pageUid);
    SendRequest(fb::VarnoChannel::TF_ACTIVE_TITAN_CHIP_MAINBOARD, param);
}

void LevelUpTitanChip(int32_t targetUid, const std::vector<int32_t>& deadUids) {
    pb::LevelUpTitanChipParam param;
    param.set_targetchipuid(targetUid);
    param.mutable_deadchipuids()->Add(deadUids.begin(), deadUids.end());
    SendRequest(fb::VarnoChannel::TF_LEVELUP_TITAN_CHIP, param);
}

} // namespace varno
