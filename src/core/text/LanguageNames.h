#pragma once

#include "core/text/I18NType.h"

#include <array>
#include <string_view>

namespace varno {

// Each language as its own speakers call it, in the order of I18NType.
inline constexpr std::array<std::string_view, static_cast<size_t>(I18NType::Italian) + 1> languageNames{
    "简体中文",  "English", "русский язык", "ภาษาไทย",   "Tiếng Việt", "Melayu", "Pilipino", "한국어",  "繁體中文",
    "Indonesia", "Deutsch", "Français",     "Português", "日本語",     "Türkçe", "Español",  "Italiano"};

} // namespace varno
