/*
 * Builds the list of zones from the server's status and keeps two choices apart: nowInfo, the zone
 * in use, and selectedElement, the one marked in the list. A status update makes new entries, and
 * AddZone carries the choices over to them. A click moves only the selection, which
 * ResetNowSelected later turns into the zone in use. These steps end in Tell, which hands the list
 * to its listeners.
 */
#include "lobby/zones/ServerChangeContain.h"

#include "core/events/EventManager.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

// 0 for the zones that are not listed.
int32_t NameOfZone(pb::ZoneType zone) {
    // A zone without a row here gets no name, and AddZone then keeps it off the list.
    constexpr std::pair<pb::ZoneType, int32_t> names[] = {{pb::AP, 19174}, {pb::HK, 19175}, {pb::US, 19005},
                                                          {pb::BZ, 19006}, {pb::GE, 19002}, {pb::HL, 19003}};
    for (const auto& [each, textId] : names) {
        if (each == zone) return textId;
    }
    return 0;
}

} // namespace

void ServerChangeContain::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ServerChangeInfo>>>();
    // Keeps a repeated InitContainer from leaving two subscriptions.
    subscriptions.Clear();
    subscriptions.Listen(ProxyModelIndex::PlayerPM_zoneStatus, this, &ServerChangeContain::UnpdataZones);
}

void ServerChangeContain::UnpdataZones() {
    ClearAllElement();
    for (const pb::ZoneStatusDataDTO& status : Models().PlayerPM()->zoneStatus->zones()) {
        AddZone(status.zonetype(), status.isteam2open(), status.isteam4open());
    }
    const auto american = std::ranges::find_if(*elementList, [](const Shared<ServerChangeInfo>& info) {
        return info->zone == pb::US || info->zone == pb::BZ;
    });
    if (american != elementList->end()) {
        // Made as AP to get that id and name, and only then moved to US. The iterator is not used
        // after this call, because a growing list may invalidate it.
        const Shared<ServerChangeInfo> extra = AddZone(pb::AP, (*american)->isDoubleOpen, (*american)->isQuatraOpen);
        extra->zone = pb::US;
        extra->isFake = true;
    }
    SortContainer();
    Tell();
}

Shared<ServerChangeInfo> ServerChangeContain::AddZone(pb::ZoneType zone, bool isDoubleOpen, bool isQuatraOpen) {
    const auto info = MakeShared<ServerChangeInfo>();
    info->SetUniqueID(zone);
    info->zone = zone;
    info->isDoubleOpen = isDoubleOpen;
    info->isQuatraOpen = isQuatraOpen;
    info->ServerName = NameOfZone(zone);
    // The zone in the player's model counts only while nowInfo is null.
    info->isNowSelect = zone == (nowInfo ? nowInfo->GetUniqueID() : Models().PlayerPM()->zone);
    // With nothing selected yet, the zone in use becomes the selection. Otherwise the new entry
    // takes the place of the selected one it matches.
    if (selectedElement ? IsSelectedElement(*info) : info->isNowSelect) {
        selectedElement = info;
        if (info->isNowSelect) nowInfo = info;
    }
    if (info->ServerName != 0) AddElement(info);
    return info;
}

void ServerChangeContain::SetSelectedElement(const Shared<ServerChangeInfo>& element) {
    selectedElement = element;
    Tell();
}

void ServerChangeContain::ResetNowSelected() {
    for (const Shared<ServerChangeInfo>& info : *elementList) {
        info->isNowSelect = IsSelectedElement(*info);
        if (info->isNowSelect) nowInfo = info;
    }
    Tell();
}

void ServerChangeContain::Tell() const { EventManager::instance().BroadCast(EventID::ServerInfoChange, elementList); }

int32_t ServerChangeContain::GetComparer(const ServerChangeInfo& t1, const ServerChangeInfo& t2) const {
    return t1.GetUniqueID() - t2.GetUniqueID();
}

Color ServerChangeContain::GetColorByPingNum(int32_t ping) {
    // 199 is green, 200 and 499 are yellow, 500 is red.
    if (ping < 200) return {0, 1, 0};
    return ping < 500 ? Color{1, 235 / 255.f, 4 / 255.f} : Color{1, 0, 0};
}

} // namespace varno
