#pragma once

// The names of the static-data tables, for headers that only pass them on. Who reads their fields includes
// "common_generated.h", "battle_generated.h", "economy_generated.h" or "titan_generated.h", in a .cpp file: they are
// large. The .fbs files in data/tables say what the fields are.

#include "battle.fwd.h"
#include "common.fwd.h"
#include "economy.fwd.h"
#include "titan.fwd.h"

namespace varno {
namespace fbs = ::io::quillharbor::varno::fbs;
}
