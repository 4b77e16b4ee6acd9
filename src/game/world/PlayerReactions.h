#pragma once

// What the world does when the server says that players come, go, fall or rise again.

#include "core/events/Subscriptions.h"

namespace varno {

class JovAbstractPlayer;
class ProxyModelUpdateEvent;
struct RemoteFightPlayerPM;

class PlayerReactions final : public Trackable {
public:
    // From the start of a battle to its end.
    void Register();
    void Release() { subscriptions.Clear(); }

    static void PlayerReborn(int32_t uid);
    // Has him die, fall, get up or rise again, unless he has done so.
    static void OnPlayerStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& record);

private:
    void OnPlayerEnterOrLeaveRoom(const ProxyModelUpdateEvent& e);
    void OnSubStituteDtoUpdate();
    void OnWholeScene();

    Subscriptions subscriptions;
};

} // namespace varno
