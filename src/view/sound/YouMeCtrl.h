// Takes the player into his team's room of the voice service, and out again. The start scene brings it along.
#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

#include <string>

namespace varno {

class YouMeCtrl final : public Component {
public:
    enum class State { Joining, Joined, LeavingOne, LeavingAll, Left };

    State ChannelState() const { return state; }
    void Init();
    void EnterRoom(const std::string& roomID, const std::string& userID);
    void LeaveRoom();
    void OnEvent(const std::string& text);

    void OnCreated() override;
    void OnQuit() override;

    static inline Ref<YouMeCtrl> instance;

    // ---- Not needed at the moment

    void MuteAll();

private:
    // The service has said that it runs.
    bool inited = false;
    State state = State::Left;
};

} // namespace varno
