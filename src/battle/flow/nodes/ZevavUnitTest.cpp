/*
 * Logs a warning when the node is initialised, with its id and apply mode, and another when it is
 * applied, with its sync state and elapsed time.
 */
#include "battle/flow/nodes/ZevavUnitTest.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"

namespace varno {

void ZevavUnitTest::OnInitialize() {
    Log::Warning("({}) ZevavUnitTest::Initialize - applyMode: {}", rid(), EnumName(applyMode()));
}

void ZevavUnitTest::Apply() {
    const char* variant = syncState() == e_Local_Entity ? "local" : syncState() == e_Remote_Entity ? "remote" : "any";
    Log::Warning("({}) ZevavUnitTest::Apply({}) invoke at '{}' secs", rid(), variant, elapsedTime());
}

} // namespace varno
