#pragma once

namespace varno {

// Settings, tables, texts and resident assets, all at once: the scenes of the samples have no start-up of their own.
void CreateManagers();

} // namespace varno
