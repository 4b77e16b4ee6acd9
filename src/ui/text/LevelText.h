#pragma once

// A level as it stands beside a name: "Lv.3", in the player's language.

#include "core/text/FormatText.h"
#include "data/StaticDataManager.h"

namespace varno {

enum class LevelForm : int32_t { Dotted = 926060, Spaced, Tight };

inline std::string LevelText(int32_t level, LevelForm form = LevelForm::Dotted) {
    return FormatText(StaticDataManager::instance().GetLocalizationText(static_cast<int32_t>(form)), level);
}

} // namespace varno
