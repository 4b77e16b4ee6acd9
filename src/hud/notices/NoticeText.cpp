/*
 * Looks up the pattern for an id and fills it. A pattern that does not fit its values is reported
 * with its id, and the caller gets an empty string instead of a failure.
 */
#include "hud/notices/NoticeText.h"

#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"

namespace varno {

std::string NoticeText(int32_t textId, TextValues values) {
    const std::string_view pattern = StaticDataManager::instance().GetLocalizationText(textId);
    std::optional<std::string> text = TryFormatText(pattern, values);
    if (!text) Faults::Report("text {} does not fit its notice", textId);
    return std::move(text).value_or("");
}

} // namespace varno
