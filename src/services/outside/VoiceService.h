// Carries the voices of a team. What returns a number returns 0, or else an error of the service's.
#pragma once

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

#include <string>

namespace varno {

// A returned number tells only whether a call was accepted; what comes of it arrives through the
// callback given to Start.
class VoiceService : public OutsideService<VoiceService, class VoiceStandIn> {
public:
    // Events come as "event,error,room,parameter".
    virtual int32_t Start(const std::string& key, const std::string& secret, int32_t region,
                          const Callback<std::string>& onEvent) = 0;
    virtual int32_t Join(const std::string& user, const std::string& room, int32_t role) = 0;
    virtual int32_t LeaveAll() = 0;
    // From 0 to 100.
    virtual void SetVolume(int32_t volume) = 0;
    virtual void Mute(bool speaker, bool microphone) = 0;
    // Other programs may use it meanwhile.
    virtual void ReleaseMicrophoneWhileMuted() = 0;
    virtual void ShutDown() = 0;
};

// Carries no sound. Start, Join and LeaveAll go through Answer, which can refuse them or send an
// event; the other calls are only noted.
class VoiceStandIn final : public VoiceService {
public:
    int32_t Start(const std::string&, const std::string&, int32_t, const Callback<std::string>& to) override {
        // Stored before Answer is called, so that the event for the start has somewhere to go.
        onEvent = to;
        return Answer("start", "0,0,,");
    }
    int32_t Join(const std::string&, const std::string& room, int32_t) override {
        // Reads as event 2 with error 0; the room field stays empty, though the record names the
        // room.
        return Answer("join " + room, "2,0,,");
    }
    int32_t LeaveAll() override { return Answer("leave", "5,0,,"); }
    void SetVolume(int32_t volume) override { StandIns::Note("voice", "volume " + std::to_string(volume)); }
    // Neither switch is noted, so muting and unmuting leave the same line.
    void Mute(bool, bool) override { StandIns::Note("voice", "mute"); }
    void ReleaseMicrophoneWhileMuted() override { StandIns::Note("voice", "release the microphone"); }
    void ShutDown() override { StandIns::Note("voice", "shut down"); }

    // Any value but 0 is returned by Start, Join and LeaveAll, and then no event follows.
    int32_t refusal = 0;

private:
    int32_t Answer(const std::string& call, const std::string& event) {
        StandIns::Note("voice", call);
        // The event text is captured by copy, because the reference may be gone by the time the
        // answer is due.
        if (refusal == 0) StandIns::AnswerLater({this, [this, event] { onEvent(event); }});
        return refusal;
    }

    Callback<std::string> onEvent;
};

} // namespace varno
