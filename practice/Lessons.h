#pragma once

namespace practice {

class GameServer;

// Tells clients how long their messages take.
void LearnTimeSync(GameServer& server);

// Shows players what is theirs, as soon as they are there.
void LearnAccounts(GameServer& server);

// Gives whoever is there a little silver every two seconds, so that there is something to watch. For ./run only.
void LearnPocketMoney(GameServer& server);

inline void LearnAll(GameServer& server) {
    LearnTimeSync(server);
    LearnAccounts(server);
}

} // namespace practice
