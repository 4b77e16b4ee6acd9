#pragma once

// The queue of what the entities that this device simulates do. Controls, camera and weapons submit at any time; once
// in a game frame the battle's clock has the events applied, so that the player sees their effect at once, and turned
// into commands for the server. What is submitted meanwhile waits for the next game frame.

#include "game/commands/JovClientEvent.h"

namespace varno {

class JovAbstractPlayer;

class JovLocalEventService {
public:
    static constexpr int32_t c_window_size = 32;

    // In the name of the entity's player, which for a vehicle is its driver. Dropped when somebody else simulates him,
    // or the battle is decided.
    static void SubmitLocalEvent(const JovAbstractPlayer& ent, Lent<JovClientEvent> e);
    // One that has its objID.
    static void SubmitLocalEvent(Lent<JovClientEvent> e);

    // The steps of one game frame, in their order.
    static void PushLocalEvents(int32_t frameNo);
    static void ApplyLocalEvents(int32_t frameNo);
    static void ParseLocalEvents2NetworkCmds(int32_t frameNo);
    static void ReleaseLocalEvents(int32_t frameNo);

    static void Clear();
};

} // namespace varno
