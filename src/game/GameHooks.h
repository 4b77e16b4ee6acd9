#pragma once

#include "core/Hooks.h"

namespace varno {

// What the start-up and the game manager need of the lobby and the HUD.
struct GameHooks {
    // Asks a player who has not accepted the privacy terms yet.
    Hook<void()> OpenPrivacyPanel{"OpenPrivacyPanel"};
    Hook<bool()> IsSoloTeam{"IsSoloTeam", [] { return true; }};
    // A match begins: the team is forgotten until the lobby, and its members are no longer ready.
    Hook<void()> PutTeamAside{"PutTeamAside"};

    // The statistics of a battle, and the wait for its result.
    Hook<void()> InitResults{"InitResults"};
    Hook<void(float deltaTime)> UpdateResults{"UpdateResults"};
    Hook<void()> UninitResults{"UninitResults"};

    // The countdown to the next day's tasks.
    Hook<void()> CreateDailyTime{"CreateDailyTime"};
    Hook<void(float deltaTime)> UpdateDailyTime{"UpdateDailyTime"};
    Hook<void()> DestroyDailyTime{"DestroyDailyTime"};

    Hook<void()> CreateVipSystem{"CreateVipSystem"};
    Hook<void(float deltaTime)> UpdateVipSystem{"UpdateVipSystem"};
};

} // namespace varno
