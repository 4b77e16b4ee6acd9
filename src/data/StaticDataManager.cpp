/*
 * Answers the lookups that need more than one read of a table. Some log a missing row,
 * TryGetFirearmInfo searches two tables, and texts come from JovLocalizationMgr. The login
 * functions read the nodes of _gameConfig, so that record must be loaded before they are called.
 */
#include "data/StaticDataManager.h"

#include "core/settings/GameSettings.h"
#include "data/JovLocalizationMgr.h"
#include "engine/base/Log.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "message_pb.pb.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

using namespace io::quillharbor;

// Stops the build when the number of either language differs from the protocol's. Other languages
// are not compared.
static_assert(int(I18NType::Chinese) == common_protocol::pb::CHINESE &&
              int(I18NType::Italian) == common_protocol::pb::ITALIAN);

// A miss is logged but does not stop the caller, who still gets the empty Row and has to test it.
// The name serves the log only.
template<class T> Row<T> GetOrLog(const RowMap<T>& rows, int32_t rid, std::string_view name) {
    Row<T> row = rows.Get(rid);
    if (!row) Log::Error("{} is Not In {}", rid, name);
    return row;
}

} // namespace

Row<fbs::Firearms> StaticDataManager::GetFirearms(int32_t rid) const {
    return GetOrLog(_firearmsSlots, rid, "Firearms");
}

Row<fbs::TFxTitan> StaticDataManager::GetTFTitan(int32_t rid) const { return GetOrLog(_tf_titansMap, rid, "TFTitan"); }

// Searches the same map as GetTFTitan; only the wording of the log differs.
Row<fbs::TFxTitan> StaticDataManager::getTitanInfo(int32_t rid) const {
    Row<fbs::TFxTitan> row = _tf_titansMap.Get(rid);
    if (!row) Log::Error("Cannot Find TFxTitan with RID: {}", rid);
    return row;
}

Row<fbs::TFxTitanFirearm> StaticDataManager::GetTFTitanFirearm(int32_t rid) const {
    return GetOrLog(_tf_titanFirearmsMap, rid, "TFTitanFirearms");
}

Row<fbs::TFxPilotFirearm> StaticDataManager::GetTFPilotFirearm(int32_t rid) const {
    return GetOrLog(_tf_pilotFirearmsMap, rid, "TFPilotFirearms");
}

Row<fbs::TFxAccelerateItem> StaticDataManager::GetTFAccItem(int32_t rid) const {
    return GetOrLog(_tf_accItemMap, rid, "TFAccItem");
}

// The battle table comes first, so an id that stands in both tables gives the battle firearm. A
// titan's firearm keeps title and icon in its Res record, not in its own row. A miss is not
// logged.
std::optional<StaticDataManager::FirearmInfo> StaticDataManager::TryGetFirearmInfo(int32_t rid) const {
    if (auto firearm = _firearmsSlots.Get(rid)) {
        return FirearmInfo{firearm->Title(), TextOf(Row(firearm->Art())->Icon())};
    }
    if (auto firearm = _tf_titanFirearmsMap.Get(rid)) {
        return FirearmInfo{Row(firearm->Res())->Title(), TextOf(Row(firearm->Res())->Icon())};
    }
    return {};
}

std::string_view StaticDataManager::GetLocalizationText(int32_t uid) const {
    return GetLocalizationText(uid, GameSettings::instance().Language());
}

std::string_view StaticDataManager::GetLocalizationText(int32_t uid, I18NType language) const {
    return JovLocalizationMgr::instance().GetLocalizationText(uid, language);
}

int32_t StaticDataManager::GetLoginNodeLength() const {
    return static_cast<int32_t>(Each(_gameConfig->LoginNodeUrl()).size());
}

std::string_view StaticDataManager::GetLoginNodeUrl(int32_t i) const {
    // With 3 nodes, 0 to 2 pass, while -1 and 3 end in ThrowBadIndex. The check comes first
    // because Get does not report a bad index to the caller.
    if (i < 0 || i >= GetLoginNodeLength()) ThrowBadIndex(i, GetLoginNodeLength());
    return TextOf(_gameConfig->LoginNodeUrl()->Get(i));
}

// Starts from a new list, so zones set earlier by SetServiceListDTO are dropped from the manager.
// Skipped nodes make it shorter than GetLoginNodeLength(), so an index into one does not fit the
// other.
void StaticDataManager::ResetServerlistDTO() {
    serviceList = MakeShared<varno_protocol::pb::ServiceListDTO>();
    for (const auto* node : Each(_gameConfig->LoginNodeUrl())) {
        std::string_view text = TextOf(node);
        size_t at = text.find('@');
        // First and last '@' are the same only if there is exactly one. "A@B" gives zone "A" with
        // login "B"; "A@B@C" has them at 1 and 3 and is skipped, as is a text without any.
        if (at == text.npos || at != text.rfind('@')) continue;
        auto& zone = *serviceList->add_zones();
        zone.set_zonename(std::string(text.substr(0, at)));
        zone.set_loginapi(std::string(text.substr(at + 1)));
        Log::Info("Reset ServerList: {} {}", zone.zonename(), zone.loginapi());
    }
}

} // namespace varno
