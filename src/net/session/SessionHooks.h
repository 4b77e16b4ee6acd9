#pragma once

#include "core/Hooks.h"
#include "protocol/Messages.h"

#include <cstdint>
#include <string>

namespace varno {

class StateType;
class UIComponent;

// What login and reconnection need from the rooms above.
struct SessionHooks {
    // Of the application.
    Hook<void(const StateType&)> ChangeState{"ChangeState"};
    // To the analytics service.
    Hook<void(const std::string& name)> ReportEvent{"ReportEvent"};

    // The running battle is over for the player.
    Hook<bool()> IsGameEnd{"IsGameEnd"};
    // And for his team.
    Hook<bool()> IsBattleDecided{"IsBattleDecided"};
    // The battle's models have come anew, and its world must follow them.
    Hook<void()> SyncReconnectionData{"SyncReconnectionData"};

    // Takes a panel off the back stack.
    Hook<void(UIComponent&)> ReturnPanel{"ReturnPanel"};
    // The player whom a search has found.
    Hook<void(int32_t uid, const pb::PlayerPortraitDTO&)> SetSearchFriend{"SetSearchFriend"};
    // Reads the running level-up from its model.
    Hook<void()> InitUpgradeQueue{"InitUpgradeQueue"};
};

} // namespace varno
