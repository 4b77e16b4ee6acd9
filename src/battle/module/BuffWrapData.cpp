/*
 * Searches a row's entries in order by type; the caller must pass a row that exists.
 */
#include "battle/module/BuffWrapData.h"

#include "battle_generated.h"

namespace varno::JovUtility {

Row<fbs::BuffWrapData> GetBuffWrapData(EBuffType type, Row<fbs::BuffWrapInfo> wrapInfo) {
    for (const fbs::BuffWrapData* entry : Each(wrapInfo->WrapData())) {
        if (entry->ParamType() == type) return entry;
    }
    return {};
}

} // namespace varno::JovUtility
