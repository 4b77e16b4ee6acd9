/*
 * Cuts a text at each separator into views, not copies, so the parts last only as long as the
 * text's memory.
 */
#include "core/text/TextParts.h"

namespace varno {

std::vector<std::string_view> SplitText(std::string_view text, std::string_view separators) {
    std::vector<std::string_view> parts;
    while (true) {
        const size_t end = text.find_first_of(separators);
        parts.push_back(text.substr(0, end));
        if (end == text.npos) return parts;
        text.remove_prefix(end + 1);
    }
}

} // namespace varno
