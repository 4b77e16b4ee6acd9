/*
 * Turns the height of a landing, as the command gives it, into damage that grows evenly between a
 * safe and a deadly height.
 */
#include "practice/match/Commands.h"
#include "practice/match/Rules.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

void LandFromFall(Match& match, Fighter& fighter, const fb::CMD_FELL_LANDED_Data& command) {
    const Row config = StaticDataManager::instance().GetFightSceneConfig();
    const float beyondSafe = command.Height() - config->FallSafeHeight();
    // With 5 safe and 15 deadly, a fall of 10 costs half the maximum. A safe one gives 0, which
    // `Hurt` ignores, and the 1 keeps the divisor above zero.
    const float share = Clamp01(beyondSafe / std::max(config->FallDeadlyHeight() - config->FallSafeHeight(), 1.0f));
    Hurt(match, fighter,
         {.damage = share * config->FallMaxDamageRatio() * static_cast<float>(fighter.record->maxHp),
          .cause = pb::KILL_BY_FALLING});
}

} // namespace

void RuleFalls(Match& match) { OnCommand(match, fb::CMDType::FELL_LANDED, LandFromFall); }

} // namespace practice
