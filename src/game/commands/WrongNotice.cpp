/*
 * Broadcasts BattleWrongNotify with a number from the game config's ErrorMapping. The public
 * functions differ only in the accessor they hand to Tell, so the numbers themselves stay in the
 * static data.
 */
#include "game/commands/WrongNotice.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"

#include "common_generated.h"
#include "economy_generated.h"

namespace varno::WrongNotice {

namespace {
void Tell(int32_t (fbs::ErrorMapping::*error)() const) {
    const Row errors = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    EventManager::instance().BroadCast(EventID::BattleWrongNotify, ((*errors).*error)());
}
} // namespace

void UnableToAct() { Tell(&fbs::ErrorMapping::UnableToAct); }
void LifeIsTooHigh() { Tell(&fbs::ErrorMapping::LifeIsTooHigh); }

} // namespace varno::WrongNotice
