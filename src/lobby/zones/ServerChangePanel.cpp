/*
 * Runs the window in which the player picks a zone. OpenPanel starts a measurement and asks for
 * the zone status, and OnFrame asks again about once a second until zoneMsgAck tells that it has
 * come. Only then does ClickChange accept the selection, pass it to CheckPing and make it the zone
 * in use. The window closes itself when the player is queued.
 */
#include "lobby/zones/ServerChangePanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/time/Time.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/zones/ServerChangeCell.h"
#include "lobby/zones/ServerChangeContain.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/list/UIGridContainer.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

constexpr int32_t zoneChangedTextId = 30058;

// Ties the grid to the event with which ServerChangeContain hands out its list.
class ServerChangeContainerPanel final : public UIGridContainer<ServerChangeInfo, ServerChangeCell> {
    void SetEventID() override { id = EventID::ServerInfoChange; }
};

DESCRIBE(ServerChangeContainerPanel, UIComponent) {}

// A check ends by choosing the fastest zone, but here that is the player's business.
void MeasureZones() {
    CheckPing::instance().StartCheckPing(false);
    // Reads nowInfo when it is called, not when it is set, so a change made in between counts. It
    // captures nothing, which lets the plus sign turn it into a plain function pointer.
    CheckPing::instance().checkPingCB = +[] {
        const Shared<ServerChangeInfo>& now = ServerChangeContain::nowInfo;
        CheckPing::instance().meFastZone = now ? now->zone : static_cast<pb::ZoneType>(Models().PlayerPM()->zone);
    };
}

} // namespace

DESCRIBE(ServerChangePanel, UIComponent) {}

void ServerChangePanel::SetUIObject() {
    ServerChangeContain::GetInstance().InitContainer();
    OnClick(EWidget::CloseBtn, &ServerChangePanel::CloseInternal);
    AddWidget<ServerChangeContainerPanel>(EWidget::contain);
    OnClick(EWidget::changeBtn, &ServerChangePanel::ClickChange);
    SetActive(false);
}

void ServerChangePanel::RegisterListener() {
    Listen(openedBy, &ServerChangePanel::OpenPanel);
    Listen(ProxyModelIndex::PlayerPM_zoneStatus, [this] { zoneMsgAck = true; });
    Listen(ProxyModelIndex::PlayerPM_status, [this] {
        if (JovUtility::IsPlayerQueued()) CloseInternal();
    });
}

void ServerChangePanel::RemoveListener() { ServerChangeContain::GetInstance().ClearMQWhileClose(); }

void ServerChangePanel::OpenPanel() {
    // A second event must not restart the measurement and the wait while the window is open.
    if (Object().Active()) return;
    SetPanelType(PanelType::PopupPanel);
    SetActive(true);
    MeasureZones();
    // Cleared before the request; the other way round, an answer that came at once would be
    // forgotten.
    zoneMsgAck = false;
    elapsedTime = 0;
    FetchZoneStatus();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_SWITH_ZONE_UI);
}

void ServerChangePanel::OnFrame() {
    constexpr float longestFrame = 0.1f, betweenRequests = 1;
    if (zoneMsgAck) return;
    // A stall of 3 seconds adds only 0.1, so it does not set off a request by itself.
    elapsedTime += std::min(Time::RealDelta(), longestFrame);
    if (elapsedTime < betweenRequests) return;
    elapsedTime = 0;
    FetchZoneStatus();
}

void ServerChangePanel::ClickChange() {
    ServerChangeContain& zones = ServerChangeContain::GetInstance();
    if (!zoneMsgAck || !zones.GetSelectedElement()) return;
    // For the fake entry this is US, although its id is that of AP.
    CheckPing::instance().meFastZone = zones.GetSelectedElement()->zone;
    zones.ResetNowSelected();
    EventManager::instance().BroadCast(EventID::LobbyIdNotify, zoneChangedTextId);
}

void ServerChangePanel::CloseInternal() { ReturnPanelContainer::ReturnAndHide(*this); }

void ServerChangePanel::Close() {
    UIComponent::Close();
    // Only Close empties the container; CloseInternal alone leaves the list as it is.
    ServerChangeContain::GetInstance().ClearConitainer();
    CloseInternal();
}

} // namespace varno
