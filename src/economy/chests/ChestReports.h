#pragma once

// What statistics and analytics hear about the four offers that they know. Of any other they hear nothing.

#include <cstdint>

namespace varno::ChestReports {

void Chosen(int32_t rid);
void Confirmed(int32_t rid);
void Cancelled(int32_t rid);

} // namespace varno::ChestReports
