/*
 * Chooses a zone by a race. StartCheckPing starts a Ping routine for each zone it has; the first
 * reply with status 200 sets the chosen URL, the zone and the saved address, and later ones only
 * record their time. OnFrame ends the check when its time is up, stops the routines that still
 * wait and calls checkPingCB. AutoPing builds the list of zones anew before this, while
 * StartCheckPing takes the list as it stands.
 */
#include "net/session/CheckPing.h"

#include "core/settings/SettingManager.h"
#include "core/time/JovStopWatch.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/net/Http.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionTexts.h"
#include "ui/window/MessageBox.h"

#include "varno_pb.pb.h"

#include <boost/algorithm/string/replace.hpp>

namespace varno {

namespace {
constexpr float checkSeconds = 1;
constexpr float slowBattlePing = 200; // milliseconds
constexpr const char* defaultZone = "US";
} // namespace

DESCRIBE(CheckPing, Component) {}

void CheckPing::AutoPing() {
    mPingCtxs.clear();
    const ServiceList list = StaticDataManager::instance().ServiceListDTO();
    // No check begins in this case, though the zones from before are already gone.
    if (!list) return;
    for (int32_t i = 0; i < list->zones_size(); ++i) {
        const pb::GameZoneDTO& zone = list->zones(i);
        // The index is the place in the full list, so it can skip: when the second of three zones
        // has no login address, the indices are 0 and 2.
        if (!zone.loginapi().empty()) AddPingCtx(i, zone.loginapi(), zone.zonename());
    }
    StartCheckPingEx();
}

void CheckPing::StartCheckPingEx() {
    Log::Info("Need Check...");
    StartCheckPing(true);
}

void CheckPing::StartCheckPing(bool reset) {
    meState = E_STATE::E_CHECKING;
    mfTime = 0;
    mbGetFastPing = false;
    // The check has already begun at this point, so OnFrame still ends it and runs the callback
    // even with no zone to ask.
    if (mPingCtxs.empty()) {
        MessageBox::Show(SessionText::ServerNotice, SessionText::Maintenance, EMsgBtnType::Confirm, &Loop::Quit);
        return;
    }
    Log::Warning("Ping Count: {}", mPingCtxs.size());
    // Without reset the earlier choice stands until a zone answers. With it, msFastUrl becomes
    // empty when the list has no zone of the default name.
    if (reset) {
        meFastZone = Zone2Type(defaultZone);
        msFastUrl = GetPingCtxUrl(defaultZone);
    }
    for (const Shared<CheckPingCtx>& zone : mPingCtxs) StartRoutine(Ping(zone));
}

// Holds its own reference to the zone, because AutoPing may clear the list while this waits for
// the reply.
Routine CheckPing::Ping(Shared<CheckPingCtx> zone) {
    const std::string url = boost::replace_all_copy(zone->msUrl, "/api/login", "/api/ping");
    zone->mfTime = noAnswer;
    JovStopWatch watch;
    watch.Start();
    const HttpReply reply = co_await HttpFetch({.url = url});
    if (reply.end != HttpReply::End::Finished) Log::Warning("Time out: {} Error: {}", url, reply.error);
    // Any other status leaves mfTime at noAnswer and cannot win the race.
    if (reply.status != 200) co_return;

    zone->mfTime = static_cast<float>(watch.ElapsedTime());
    // Yields the old value, so only the first to get here goes on. With replies after 40 and 70
    // ms, both zones have their time, but the one with 40 is chosen.
    if (std::exchange(mbGetFastPing, true)) co_return;
    msFastUrl = zone->msUrl;
    meFastZone = Zone2Type(zone->msZone);
    SetLoginIP(url);
    Log::Info("Fast Url: {} Ping: {:.3f} Zone: {}", url, zone->mfTime, pb::ZoneType_Name(meFastZone));
}

void CheckPing::OnFrame() {
    if (meState != E_STATE::E_CHECKING) return;
    mfTime += Time::Delta();
    if (mfTime <= checkSeconds) return;
    meState = E_STATE::E_FINISH;
    // Before the callback, which may begin the next check.
    StopRoutines();
    checkPingCB();
    // The callback sees E_FINISH even when no zone answered; E_TIMEOUT follows only after it. The
    // state is tested again because a check begun in the callback has set E_CHECKING, which must
    // stay.
    if (meState == E_STATE::E_FINISH && !mbGetFastPing) meState = E_STATE::E_TIMEOUT;
}

void CheckPing::CheckPingAfterBattle(float ping) {
    // Exactly 200 still passes as fast enough; 201 starts a check.
    if (ping <= slowBattlePing) return;
    Hooks<SessionHooks>().ReportEvent("BATTLEAUTOPING");
    AutoPing();
}

void CheckPing::AddPingCtx(int32_t index, std::string url, std::string zone) {
    mPingCtxs.push_back(MakeShared<CheckPingCtx>(CheckPingCtx{index, std::move(url), std::move(zone)}));
}

std::string CheckPing::GetPingCtxUrl(std::string_view zone) const {
    for (const Shared<CheckPingCtx>& each : mPingCtxs) {
        // When two zones share a name, the one added first is found.
        if (each->msZone == zone) return each->msUrl;
    }
    return {};
}

pb::ZoneType CheckPing::Zone2Type(const std::string& zone) {
    pb::ZoneType type = pb::ZONE_DEFAULT_TYPE;
    // A name that the enum does not know gives the default type, not an error.
    return pb::ZoneType_Parse(zone, &type) ? type : pb::ZONE_DEFAULT_TYPE;
}

const std::string& CheckPing::GetLoginIP() { return SettingManager::instance().GetString(ESettingType::LoginIP); }

void CheckPing::SetLoginIP(const std::string& address) {
    SettingManager::instance().SetString(ESettingType::LoginIP, address, true);
}

void CheckPing::CleanSetting() { SettingManager::instance().SetInt(ESettingType::CheckPingHour, 0, true); }

} // namespace varno
