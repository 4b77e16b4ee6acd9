#pragma once

namespace varno {

// Settings, tables, texts and resident assets, all at once: for a first scene that does not see to them itself.
void CreateManagers();

} // namespace varno
