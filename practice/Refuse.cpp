/*
 * Calls the given getter on the error mapping of the game's configuration and tells the client the
 * number as the result's status.
 */
#include "practice/Refuse.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "proxy_model.pb.h"

namespace practice {

void Refuse(Account& account, int32_t (fbs::ErrorMapping::*error)() const) {
    const Row mapping = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    account.result.Tell(&duskmoray::GameSystemPM::status, ((*mapping).*error)());
}

} // namespace practice
