#pragma once

// The milestones on a player's way into the game. Each is reported to both attribution services and to analytics.
//
//     Funnel::MatchAsked();

namespace varno::Funnel {

void LoginAttempted();
void CharacterCreated();
void MatchAsked();
// These two only for a match on a server.
void LoadingStarted();
void BattleStarted();
void LoadingEnded(bool bTitan);
// Of battle royale.
void ResultOpened();
// By the support screen.
void ReturnedToLobby();

} // namespace varno::Funnel
