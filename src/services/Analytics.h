#pragma once

// Reports to the analytics service, and forgets.
//
//     Analytics::Event("ClickCharge");

#include <string_view>

namespace varno::Analytics {

void Start();
void Event(std::string_view name, std::string_view label = {});

} // namespace varno::Analytics
