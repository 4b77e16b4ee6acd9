#pragma once

namespace practice {

class GameServer;

// Tells clients how long their messages take.
void LearnTimeSync(GameServer& server);

// What the operators of real servers like to know. Nobody is answered.
void LearnReports(GameServer& server);

// What the game reads before the login: the list of zones, the announcement, and the answer to a ping.
void LearnServices(GameServer& server);

// Gives each device and each bound account its ticket for the lobby, or says why not.
void LearnLogin(GameServer& server);

// Shows players what is theirs, as soon as they are there. New ones make a character first. Nation and consent.
void LearnAccounts(GameServer& server);

// What the game asks each time that it enters the lobby: status, adverts and mail. And the zones.
void LearnArrival(GameServer& server);

// Lets players and their teams wait for a match, cancel that, and give up a match that runs.
void LearnQueue(GameServer& server);

// What is said on the link of a match: loading, frames, commands, coming back and leaving.
void LearnMatches(GameServer& server);

// Invitations, getting ready, leaving and sending away.
void LearnTeams(GameServer& server);

// Friends: finding one, asking, answering, parting, and who of them is there.
void LearnFriends(GameServer& server);

// Lines to a friend or to the team, and shouts in a match.
void LearnChat(GameServer& server);
// Taking what a mail has brought.
void LearnMail(GameServer& server);
// Gold for silver.
void LearnExchange(GameServer& server);
// The packs of gold, and delivering what the stand-in for the store says was paid.
void LearnRecharge(GameServer& server);
// Its time and its daily gold.
void LearnMonthCard(GameServer& server);

// What a video earns: money, or a supply for the next match, which gold buys too.
void LearnAdverts(GameServer& server);

// Puts chips on pages, feeds them to each other, and draws new ones.
void LearnChips(GameServer& server);

// The present for the first visit of a day to the chest shop. No request buys or opens a chest.
void LearnChests(GameServer& server);

// Four players who are always there, and ready for anything.
void LearnMadeUpPlayers(GameServer& server);

// One of them invites whoever has been alone in the lobby for a minute, once. Not for scripts and tests.
void LearnCompany(GameServer& server);

// The shop of the battle royale, in which nothing can be bought but a skill can be chosen.
void LearnShop(GameServer& server);
// Its screen asks for nothing, and appears when it hears the same digest twice: this says it each second. It is not
// part of LearnAll, so that tests have a server that speaks only when there is news.
void RepeatShopDigests(GameServer& server);
// The shops of titan matches, and what pilot and titans carry.
void LearnLoadout(GameServer& server);
// Levelling up what one owns: by waiting, or sooner for gold, items and videos.
void LearnLevelUps(GameServer& server);
// The skill that a new level brings is equipped. How levels are gained is in lobby/Levels.h.
void LearnLevels(GameServer& server);

// Signing in, the tasks of the day and of the challenge, and their boxes. How they are counted is in lobby/Tasks.h.
void LearnTasks(GameServer& server);
// Statistics, and leaderboards full of strangers.
void LearnBoards(GameServer& server);
// Outside accounts, with which a player logs in from any device.
void LearnBinding(GameServer& server);

inline void LearnAll(GameServer& server) {
    LearnTimeSync(server);
    LearnReports(server);
    LearnServices(server);
    LearnLogin(server);
    LearnAccounts(server);
    LearnArrival(server);
    LearnQueue(server);
    LearnMatches(server);
    LearnTeams(server);
    LearnFriends(server);
    LearnChat(server);
    LearnMail(server);
    LearnExchange(server);
    LearnRecharge(server);
    LearnMonthCard(server);
    LearnAdverts(server);
    LearnChips(server);
    LearnChests(server);
    LearnMadeUpPlayers(server);
    LearnLevels(server);
    LearnTasks(server);
    LearnBoards(server);
    LearnBinding(server);
    LearnShop(server);
    LearnLoadout(server);
    LearnLevelUps(server);
}

} // namespace practice
