/*
 * Answers questions about the kind of match from the mode number in the fight scene's model. It is
 * read anew at each call, so the answers change with the model.
 */
#include "game/utility/FightMode.h"

#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno::JovUtility {

pb::FightMode GetFightMode() { return static_cast<pb::FightMode>(Models().FightScenePM()->fightMode); }
// Both range tests, here and in IsPureTitanMode, rest on the order of the enumerators: a mode
// numbered between the two ends is counted in.
bool IsVarnoMode() { return GetFightMode() >= pb::SOLO && GetFightMode() <= pb::TEAM_4; }
bool IsNewbieGuid() { return GetFightMode() == pb::NEWBIE_GUIDE; }
bool IsLocalTestSCene() { return GetFightMode() == pb::LOCAL_TESTSCENE; }
bool IsTitanMode() { return IsPureTitanMode() || GetFightMode() == pb::FISH_TITAN_TEAM; }
bool IsPureTitanMode() { return GetFightMode() >= pb::TITAN_TEAM && GetFightMode() <= pb::TITAN_STRONGHOLD; }
bool IsTitanTeamMode() { return GetFightMode() == pb::TITAN_TEAM || GetFightMode() == pb::FISH_TITAN_TEAM; }
bool IsTitanSoloMode() { return GetFightMode() == pb::TITAN_SOLO; }
bool IsTitanStrongholdMode() { return GetFightMode() == pb::TITAN_STRONGHOLD; }

Row<fbs::TitanGenericConfig> GetCurrentTitanLevelData() {
    const Row<fbs::TitanFightConfig> config = StaticDataManager::instance().GetTitanFightConfig();
    // FISH_TITAN_TEAM lands here too, because IsTitanTeamMode accepts it, though it is outside the
    // range of IsPureTitanMode.
    if (IsTitanTeamMode()) return config->TitanTeamConfig();
    if (IsTitanSoloMode()) return config->TitanSoloConfig();
    if (IsTitanStrongholdMode()) return config->TitanStrongholdConfig();
    Log::Error("Titan FightConfig is not Fit");
    return {};
}

} // namespace varno::JovUtility
