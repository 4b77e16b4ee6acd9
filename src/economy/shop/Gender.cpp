/*
 * Tells whether a figure is male. The player's equipped agent decides through its static row, and
 * without a row the answer is male.
 */
#include "economy/shop/Gender.h"

#include "data/StaticDataManager.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno::JovUtility {

bool LocalPlayerGender() {
    const Row<fbs::Agent> agent = StaticDataManager::instance().getAgent(Models().PlayerPM()->equipAgent);
    return !agent || agent->Gender() == pb::BOY;
}

bool PlayerGenderFromRid(int32_t rid) {
    constexpr int32_t maleFigure = 1711000;
    return rid == maleFigure;
}

} // namespace varno::JovUtility
