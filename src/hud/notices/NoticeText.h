#pragma once

#include "core/text/FormatText.h"

namespace varno {

// In the player's language, with its places filled. Empty for the id 0, and for a text that does not fit its values.
std::string NoticeText(int32_t textId, TextValues values = {});

} // namespace varno
