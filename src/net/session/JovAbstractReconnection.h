#pragma once

// What the machines that restore a lost link have in common: each watches one client, and tries five times for ten
// seconds. A machine sleeps until its client first connects, and again after a Reset.

#include "core/events/Subscriptions.h"
#include "net/link/JovBaseNetworkClient.h"
#include "ui/window/WaitingPanel.h"

namespace varno {

class JovAbstractReconnection : public Trackable {
public:
    virtual ~JovAbstractReconnection() = default;

    void Bind(JovBaseNetworkClient& client);
    // It hears no more of the link, which a Reset still closes.
    void Unbind();
    // In each frame.
    virtual void Update() = 0;
    // Closes the link. Only this forgets the attempts that have failed: they add up over all drops.
    void Reset();

protected:
    enum class EReconnectionStep {
        E_NONE, // all is well
        E_ESTABLISH_CONNECTION,
        E_WAIT_FOR_BEING_CONNECTED,
        E_FETCH, // the link is back: asks for the models that have changed meanwhile
        E_WAIT_FOR_FETCH,
        E_NOTIFY_DEAD_CONNECTION,
        E_DEAD_CONNECTION,
    };
    using enum EReconnectionStep;

    explicit JovAbstractReconnection(WaitingID spinner) : spinner(spinner) {}

    // Loading or being played.
    static bool IsMatchRunning();

    virtual void OnConnectedCallback();
    virtual void OnDisconnectedCallback();

    // The steps. Those that return true have run out of attempts or time, and the machine is dead.
    void EstablishConnection();
    bool WaitForBeingConnected();
    void BeginFetch();
    bool WaitForFetch();
    void EndFetch();
    void GiveUp();

    const WaitingID spinner;
    Ref<JovBaseNetworkClient> m_client;
    EReconnectionStep m_step = E_DEAD_CONNECTION;
    bool m_disconnected = false;
    // To the answers of a fetch, while it runs.
    Subscriptions fetch;

private:
    float m_ticks = 0; // seconds in a step that waits
    int32_t m_triedTimes = 0;
};

} // namespace varno
