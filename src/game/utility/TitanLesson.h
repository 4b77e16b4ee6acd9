#pragma once

#include <string_view>

namespace varno::JovUtility {

// The preference with the match in which the player is shown how to get his titan, so that the lesson goes on after a
// restart.
constexpr std::string_view titanLessonKey = "TitanGuideMatch";

} // namespace varno::JovUtility
