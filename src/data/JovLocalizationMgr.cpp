#include "data/JovLocalizationMgr.h"

#include "data/FileSystem.h"
#include "engine/base/Log.h"

namespace varno {

void JovLocalizationMgr::Init() {
    std::string path = FileSystem::PackedPath("staticdata/TextResConfig.bin");
    std::optional<std::vector<uint8_t>> bytes = FileSystem::ReadFile(path);
    if (!bytes) {
        Log::Error("====Error: cannot read {}", path);
        return;
    }
    texts = TextFile(*std::move(bytes));
    if (texts.Broken() > 0) Log::Error("====Error: {} texts of {} are broken", texts.Broken(), path);
}

} // namespace varno
