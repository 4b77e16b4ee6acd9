#pragma once

namespace practice {

class GameServer;

// Tells clients how long their messages take.
void LearnTimeSync(GameServer& server);

// What the game reads before the login: the list of zones, the announcement, and the answer to a ping.
void LearnServices(GameServer& server);

// Gives each device and each bound account its ticket for the lobby, or says why not.
void LearnLogin(GameServer& server);

// Shows players what is theirs, as soon as they are there. New ones make a character first. Nation and consent.
void LearnAccounts(GameServer& server);

// What the game asks each time that it enters the lobby: status, adverts and mail.
void LearnArrival(GameServer& server);

inline void LearnAll(GameServer& server) {
    LearnTimeSync(server);
    LearnServices(server);
    LearnLogin(server);
    LearnAccounts(server);
    LearnArrival(server);
}

} // namespace practice
