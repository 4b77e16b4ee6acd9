#pragma once

// What the screens of lobby and battle keep asking. Each answers from the models as they are at the moment.

#include "core/values/GameStage.h"
#include "core/values/JovUtility.h"
#include "net/session/SdkPref.h"
#include "protocol/Messages.h"

#include <optional>
#include <string>

namespace varno::JovUtility {

// Takes the tuning of plane and parachute from the static data.
void PrepareStaticData();

// ---- The mode of the match

int32_t GetFightMode(); // a FightMode
bool IsVarnoMode();     // battle royale
bool IsNewbieGuid();
bool IsLocalTestSCene();
bool IsTitanMode();
bool IsPureTitanMode(); // without FISH_TITAN_TEAM
bool IsTitanTeamMode();
bool IsTitanSoloMode();
bool IsTitanStrongholdMode();

// ---- The player

// Where the lobby's server says that he is.
EGameStage PlayerGameStatus2GameStage();
// It loads or runs.
bool IsPlayerInFight();
// For screens that are barred while he is in a team, queues or fights: true, and a box says so.
bool CheckAndWarnMatching();

// Of his agent; true is male.
bool LocalPlayerGender();
bool PlayerGenderFromRid(int32_t rid);

// ---- Prices in gold, at the server's rates

// Good until the next call.
const pb::ExchangeRateDTO& GetExchangeRateDTO();
int32_t Silver2Gold(int32_t silver);
// For as much of this silver as the player lacks.
int32_t UpgradeSilverExchangeToGold(int32_t silver);
// For not waiting. None when the server has named no price for time.
std::optional<int32_t> UpgradeTimeExchangeToGold(float minute);
std::optional<int32_t> UpgradeCoinExchangeToAll(int32_t silver, int32_t second);

// ---- Time

// "1h1m1s", "1m0s", "59s"
std::string TimeFormat(int32_t isec);
// Until so many seconds after 1970; below zero once that has passed.
float GetLeftSeconds(int32_t time);

} // namespace varno::JovUtility
