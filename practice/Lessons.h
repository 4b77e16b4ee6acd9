#pragma once

namespace practice {

class GameServer;

// Tells clients how long their messages take.
void LearnTimeSync(GameServer& server);

inline void LearnAll(GameServer& server) { LearnTimeSync(server); }

} // namespace practice
