#pragma once

// What the world does when the server says that players come, go, fall or rise again.

#include "core/events/Subscriptions.h"

namespace varno {

class ProxyModelUpdateEvent;

class PlayerReactions final : public Trackable {
public:
    // From the start of a battle to its end.
    void Register();
    void Release() { subscriptions.Clear(); }

    static void PlayerReborn(int32_t uid);
    // For one who was away, what the server says only once: who has taken whose place, and who has got in or out.
    static void CatchUpWithSubstitutes();
    static void CatchUpWithTitanPilots();

private:
    void OnPlayerEnterOrLeaveRoom(const ProxyModelUpdateEvent& e);
    void OnSubStituteDtoUpdate();
    void OnPlayerStateChanged(const ProxyModelUpdateEvent& e);

    Subscriptions subscriptions;
};

} // namespace varno
