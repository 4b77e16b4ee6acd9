#pragma once

// The player's chips and the pages of his titans, kept in step with PilotPM. It is built when it is first asked for and
// ends with the visit to the lobby, so no screen asks for it while it closes.
//
//     const Shared<WaferTitanInfo> titan = WaferModel::instance().GetTitanInfo(Models().PilotPM()->activeTitan);

#include "core/Singleton.h"
#include "economy/chips/model/WaferTitanInfo.h"

namespace varno {

class ProxyModelUpdateEvent;
struct PilotTitanChipPM;

class WaferModel final : public Singleton<WaferModel> {
public:
    // In the order in which they came.
    const std::vector<Shared<WaferInfo>>& InfoList() const { return infoList; }
    int32_t WaferCount() const { return static_cast<int32_t>(infoList.size()); }
    // None for what the player does not own, and for what the static data does not know.
    Shared<WaferInfo> GetInfo(int32_t uid) const;
    Shared<WaferTitanInfo> GetTitanInfo(int32_t titanUid) const;
    // Those on other pages too.
    std::vector<Shared<WaferInfo>> GetUnEquipedInfoList(WaferPageId page) const;

private:
    void Init() override;
    void UnInit() override;
    void RegisterListener();

    void AddWafer(const PilotTitanChipPM& chip);
    void RemoveWafer(int32_t uid);
    void UpdateExp(int32_t uid);
    void AddTitan(const PilotTitanPM& titan);

    void OnChipsUpdate(const ProxyModelUpdateEvent& event);
    void OnTitansUpdate(const ProxyModelUpdateEvent& event);
    void OnTitanFieldUpdate(const ProxyModelUpdateEvent& event);
    void ReloadChips();
    void ReloadTitans();

    std::vector<Shared<WaferInfo>> infoList;
    OrderedMap<int32_t, Shared<WaferTitanInfo>> titanMap;
    Subscriptions subscriptions;
};

} // namespace varno
