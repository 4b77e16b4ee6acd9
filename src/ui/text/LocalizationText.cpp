#include "ui/text/LocalizationText.h"

#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "ui/UIWindow.h"

namespace varno {

DESCRIBE(LocalizationWidget, UIComponent) { LocalizationWidget::Describe(fields); }
DESCRIBE(LocalizationText, LocalizationWidget) { LocalizationText::Describe(fields); }

void LocalizationWidget::Describe(Fields<LocalizationWidget>& fields) {
    fields("skip", &LocalizationWidget::skip);
    fields("id", &LocalizationWidget::id);
}

void LocalizationText::Describe(Fields<LocalizationText>& fields) {
    fields("autoNewLine", &LocalizationText::autoNewLine);
}

std::string WithLineBreaks(std::string_view text) {
    std::string lines(text);
    for (size_t at = 0; (at = lines.find("\\n", at)) != lines.npos;) lines.replace(at, 2, "\n");
    return lines;
}

bool LocalizationText::Init() {
    text = Object().Get<engine::Text>();
    m_window->AddLocalizationWidget(*this);
    return LocalizationWidget::Init();
}

std::string_view LocalizationText::LocalizationStr() const {
    return id ? StaticDataManager::instance().GetLocalizationText(id, language) : std::string_view();
}

void LocalizationText::OnIdUpdate() {
    curValueType = EValueType::Id;
    if (!text) return;
    const std::string_view string = LocalizationStr();
    if (!autoNewLine || string.find("\\n") == string.npos) return text->SetString(string);
    text->SetString(WithLineBreaks(string));
}

void LocalizationText::OnLanguageUpdate() {
    if (curValueType == EValueType::Format) ShowFormat(LocalizationStr(), prms);
    if (curValueType == EValueType::Id) OnIdUpdate();
}

void LocalizationText::Format(int32_t textId, TextValues values) {
    id = textId;
    curValueType = EValueType::Format;
    prms.assign(values.begin(), values.end());
    ShowFormat(LocalizationStr(), prms);
}

void LocalizationText::Format(std::string_view pattern, TextValues values) {
    curValueType = EValueType::Text;
    ShowFormat(pattern, values);
}

void LocalizationText::ShowFormat(std::string_view pattern, TextValues values) {
    static std::string string;
    if (TryFormatText(string, pattern, values)) return text->SetString(string);
    Faults::Report("Error: Localization Format Not Match: Id: {}, Language: {}, ParamCount: {}, Text: {}", id,
                   static_cast<int32_t>(language), values.size(), pattern);
}

void LocalizationText::SetText(std::string_view to) {
    curValueType = EValueType::Text;
    text->SetString(to);
}

} // namespace varno
