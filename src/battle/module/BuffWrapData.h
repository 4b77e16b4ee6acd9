#pragma once

#include "battle/module/EBuffType.h"
#include "data/Row.h"
#include "data/Tables.h"

namespace varno::JovUtility {

// What a buff does of that kind: the first such entry of its row, or none.
Row<fbs::BuffWrapData> GetBuffWrapData(EBuffType type, Row<fbs::BuffWrapInfo> wrapInfo);

} // namespace varno::JovUtility
