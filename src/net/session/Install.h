#pragma once

namespace varno {

// From now on, packets know who is logged in.
void InstallSession();

} // namespace varno
