#pragma once

namespace varno {

// What a script can say to the practice server.
void AddServerSteps();

} // namespace varno
