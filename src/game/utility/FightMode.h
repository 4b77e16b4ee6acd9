#pragma once

// Of which kind the match is.

#include "data/Row.h"
#include "data/Tables.h"
#include "protocol/Messages.h"

namespace varno::JovUtility {

pb::FightMode GetFightMode();
bool IsVarnoMode(); // battle royale
bool IsNewbieGuid();
bool IsLocalTestSCene();
bool IsTitanMode();
bool IsPureTitanMode(); // without FISH_TITAN_TEAM
bool IsTitanTeamMode();
bool IsTitanSoloMode();
bool IsTitanStrongholdMode();
// The rules of this kind of titan match. In other modes an empty row and a line in the log.
Row<fbs::TitanGenericConfig> GetCurrentTitanLevelData();

} // namespace varno::JovUtility
