#pragma once

// What the player at this device is shown of everybody near him in the match: a line each, with place and speed and
// then, in words, posture, health, weapon, seat and score. Two programs in one match compare theirs.

#include <string>

namespace varno {

std::string TellOfEverybody();
// Who is elsewhere or otherwise in the one than in the other. Empty when they agree.
std::string FindDifference(const std::string& here, const std::string& there);

} // namespace varno
