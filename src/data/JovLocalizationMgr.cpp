/*
 * Loads the packed texts into one TextFile and answers lookups by text id and language from it.
 * Failures are reported, not thrown: after an unreadable file the table stays as it was built, and
 * a text that is not there comes back without data.
 */
#include "data/JovLocalizationMgr.h"

#include "data/FileSystem.h"
#include "engine/base/Faults.h"

namespace varno {

void JovLocalizationMgr::Init() {
    std::string path = FileSystem::PackedPath("staticdata/TextResConfig.bin");
    std::optional<std::vector<uint8_t>> bytes = FileSystem::ReadFile(path);
    if (!bytes) {
        Faults::Report("====Error: cannot read {}", path);
        return;
    }
    texts = TextFile(*std::move(bytes));
    if (texts.Broken() > 0) Faults::Report("====Error: {} texts of {} are broken", texts.Broken(), path);
}

std::string_view JovLocalizationMgr::GetLocalizationText(int32_t uid, I18NType tt) const {
    const std::string_view text = texts.Find(uid, int32_t(tt));
    // A text that was written empty still points into the file.
    if (uid != 0 && !text.data()) Faults::Note(fmt::format("there is no text {} in language {}", uid, int32_t(tt)));
    return text;
}

} // namespace varno
