#pragma once

// Somebody or something in the battle, and how it stands to the player at this device, who is called the host. Handles
// belong to the JovPlayerManager; everybody else holds a Ref or the uid.

#include "core/Engine.h"

#include <string>

namespace varno {

class JovAbstractActivity;
class JovAbstractPlayer;
class JovEntityWrapper;

class JovPlayerHandle final : public Trackable {
public:
    // The entity points back to it from now on.
    JovPlayerHandle(JovAbstractPlayer& player, bool isHost, bool isHostTeam);
    JovPlayerHandle(const JovPlayerHandle&) = delete;

    const Ref<JovAbstractPlayer>& playerEntity() const { return m_playerEnt; }
    Ref<JovAbstractActivity> entityActivity() const;
    Ref<JovEntityWrapper> entityWrapper() const;
    bool isValid() const { return static_cast<bool>(m_playerEnt); }

    int32_t uid() const;
    // Who answers for what it does.
    int32_t ownerUId() const;
    // It is simulated on this device.
    bool isLocal() const;
    // Titans too.
    bool isVehicle() const;
    // As it was at the spawn, and never a vehicle or titan.
    bool IsHostTeam() const { return m_isHostTeam; }

    std::string name;
    int32_t nation = 0;
    bool isHost = false;         // in titan matches also his titan
    bool IsHostTeamReal = false; // what aiming goes by: the team's titans and vehicles too
    bool HasSignaled = false;    // he shows a mark to his team
    bool pendingRemove = false;  // dead, and about to be taken away

private:
    Ref<JovAbstractPlayer> m_playerEnt;
    bool m_isHostTeam = false;
};

} // namespace varno
