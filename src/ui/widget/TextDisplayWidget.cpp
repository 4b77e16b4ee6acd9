/*
 * Turns records into one string and writes it into the Text. Each SetText starts with Begin, which
 * forgets the previous lines; records then pass through AddLine and GetText, and Show writes the
 * result. GetText also notes whether a localized text was used, which decides if a change of
 * language writes the record again.
 */
#include "ui/widget/TextDisplayWidget.h"

#include "common_generated.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "core/text/FormatText.h"
#include "core/values/CommonExtension.h"
#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TextDisplayWidget, UIComponent) { TextDisplayWidget::Describe(fields); }

void TextDisplayWidget::Describe(Fields<TextDisplayWidget>& fields) {
    fields("keepOriginColor", &TextDisplayWidget::keepOriginColor);
}

bool TextDisplayWidget::Init() {
    text = Object().Get<engine::Text>();
    return UIComponent::Init();
}

void TextDisplayWidget::RegisterListener() {
    // It must hear of another language first.
    GameSettings::instance();
    Listen(ESettingType::Language, &TextDisplayWidget::OnLanguageChanged);
    UIComponent::RegisterListener();
}

void TextDisplayWidget::SetText(Row<fbs::TextDisplay> record) {
    Begin(EValueType::Id);
    data = record;
    AddLine(record);
    Show();
}

void TextDisplayWidget::SetText(std::string_view string) {
    Begin(EValueType::Text);
    text->SetString(string);
}

void TextDisplayWidget::OnLanguageChanged() {
    // Plain strings and lists are left alone, as only a single record is kept in data.
    if (curValueType == EValueType::Id && isLocalization) SetText(data);
}

void TextDisplayWidget::Begin(EValueType type) {
    curValueType = type;
    isLocalization = false;
    isFirstLine = true;
    lines.clear();
}

void TextDisplayWidget::AddLine(Row<fbs::TextDisplay> record) {
    // A flag instead of a test for empty lines, so that an empty first record still takes up its
    // line.
    if (!std::exchange(isFirstLine, false)) lines += '\n';
    lines += GetText(record);
}

void TextDisplayWidget::Show() { text->SetString(WithLineBreaks(lines)); }

std::string TextDisplayWidget::GetText(Row<fbs::TextDisplay> record) {
    std::string string;
    if (ToBool(record->IsString())) {
        string = TextOf(record->TextStr());
    } else {
        // Set from nested values too, so a literal text with a localized value in it also follows
        // the language.
        isLocalization = true;
        string = StaticDataManager::instance().GetLocalizationText(record->TextId());
    }
    const std::string_view color = TextOf(record->Color());
    // Before the values come in, since they have colours of their own.
    if (!keepOriginColor && !color.empty()) string = fmt::format("<color=\"#{}\">{}</color>", color, string);

    std::vector<TextValue> values;
    // Values are records themselves and may have colours and values of their own, so each is
    // finished before it is put in.
    for (const fbs::TextDisplay* value : Each(record->TextPrms())) values.emplace_back(GetText(value));
    // Without values the text isn't formatted at all, and braces in it stay as they are.
    if (values.empty()) return string;
    if (std::optional<std::string> filled = TryFormatText(string, values)) return *std::move(filled);
    // When the values don't fit, the text is shown with its placeholders unfilled.
    Faults::Report("Error : StringFormat Param Count!!! {} \n {}", values.size(), string);
    return string;
}

} // namespace varno
