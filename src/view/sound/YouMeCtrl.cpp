/*
 * Drives the voice service through a small state machine. Calls only ask for something; the
 * outcome comes later as text in OnEvent, which alone sets inited, Joined and Left. The usual path
 * is Init, EnterRoom (Joining), the event Joined, LeaveRoom (LeavingAll), and the event LeftAll,
 * after which another room can be entered.
 */
#include "view/sound/YouMeCtrl.h"

#include "core/settings/SettingManager.h"
#include "core/system/Deployment.h"
#include "core/text/TextParts.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "services/outside/VoiceService.h"
#include "view/sound/SoundManager.h"

#include <algorithm>

namespace varno {

namespace {

constexpr int32_t defaultVoiceRegion = 10001, freeTalker = 1;

// These numbers come from the service as text, so order and gaps matter: Joined is 2, LeftAll 5
// and Reconnected 11. A new entry in the middle would shift those after it.
enum class VoiceEvent {
    Started,
    StartFailed,
    Joined,
    JoinFailed,
    LeftAll = 5,
    Reconnecting = 10,
    Reconnected,
    RecordingFailed
};

} // namespace

DESCRIBE(YouMeCtrl, Component) {}

void YouMeCtrl::OnCreated() {
    instance = this;
    Object().KeepAcrossScenes();
}

void YouMeCtrl::Init() {
    if (inited) return;
    Log::Info("[YouMe] starting");
    // Zero means only that the start was accepted. The object counts as running when the event
    // Started arrives.
    const int32_t error = VoiceService::Get().Start(Deployment::Get("voiceAppKey"), Deployment::Get("voiceAppSecret"),
                                                    defaultVoiceRegion, {this, &YouMeCtrl::OnEvent});
    if (error != 0) Log::Error("[YouMe] cannot start: {}", error);
}

void YouMeCtrl::EnterRoom(const std::string& roomID, const std::string& userID) {
    if (roomID.empty() || userID.empty()) return;
    if (state != State::Left) return Log::Error("[YouMe] is in a room already");
    const int32_t volume = SettingManager::instance().GetInt(ESettingType::YouMeVolume);
    Log::Info("[YouMe] volume {}", volume);
    VoiceService::Get().SetVolume(volume);
    // On an error the state stays Left, so the caller may try again. Joining is set only once the
    // service has accepted the request.
    if (const int32_t error = VoiceService::Get().Join(userID, roomID, freeTalker)) {
        return Log::Error("[YouMe] cannot enter room {}: {}", roomID, error);
    }
    state = State::Joining;
    Log::Info("[YouMe] enters room {}", roomID);
}

void YouMeCtrl::LeaveRoom() {
    // The order of the tests matters: LeaveAll is asked last, only when the service runs and a
    // room is entered or being entered. If it refuses, the state is kept and LeaveRoom can be
    // called again.
    if (!inited || (state != State::Joining && state != State::Joined) || VoiceService::Get().LeaveAll() != 0) return;
    state = State::LeavingAll;
    Log::Info("[YouMe] leaves");
}

void YouMeCtrl::MuteAll() {
    VoiceService::Get().Mute(true, true);
    SoundManager::globalVolume = 1;
}

// Expects at least four parts between commas and reads the first two as numbers: "2,0,a,b" is
// Joined with error 0. Text with fewer parts, or without numbers there, is dropped.
void YouMeCtrl::OnEvent(const std::string& text) {
    if (std::ranges::count(text, ',') < 3) return;
    const size_t first = text.find(','), second = text.find(',', first + 1);
    const std::optional<int32_t> code = ReadInteger<int32_t>(text.substr(0, first));
    const std::optional<int32_t> error = ReadInteger<int32_t>(text.substr(first + 1, second - first - 1));
    if (!code || !error) return;

    const auto event = static_cast<VoiceEvent>(*code);
    // LeaveRoom may be called while still joining. A Joined that arrives after that must not undo
    // LeavingAll, or the player would count as inside a room he is leaving.
    if (event == VoiceEvent::Joined && state == State::LeavingAll) return;
    if (!EnumName(event).empty()) Log::Info("[YouMe] {} {}", EnumName(event), *error);
    if (event == VoiceEvent::Started) inited = true;
    if (event == VoiceEvent::JoinFailed || event == VoiceEvent::LeftAll) state = State::Left;
    if (event == VoiceEvent::Joined) {
        state = State::Joined;
        VoiceService::Get().ReleaseMicrophoneWhileMuted();
    }
}

void YouMeCtrl::OnQuit() {
    // Leaving needs a running service, so it comes before ShutDown.
    LeaveRoom();
    if (inited) VoiceService::Get().ShutDown();
}

} // namespace varno
