#pragma once

#include "core/text/FormatText.h"
#include "engine/ui/Text.h"
#include "ui/text/LocalizationWidget.h"

namespace varno {

// Each "\n" that is written out in it becomes a new line.
std::string WithLineBreaks(std::string_view text);

// Writes into the Text of its object: the text of an id, such a text filled with values, or whatever it is given. Only
// the last stays as it is when the language changes.
class LocalizationText : public LocalizationWidget {
public:
    // A text that doesn't fit its values is a line in the log, and what was shown before stays.
    void Format(int32_t textId, TextValues values);
    void Format(std::string_view pattern, TextValues values);

    const std::string& Text() const { return text->String(); }
    void SetText(std::string_view to);
    void SetString(std::string_view to) { SetText(to); }

    engine::Color Color() const { return text->Color(); }
    void SetColor(engine::Color to) { text->SetColor(to); }

    // The text of the present id.
    std::string_view LocalizationStr() const;

    static void Describe(Fields<LocalizationText>& fields);

protected:
    bool Init() override;
    void OnLanguageUpdate() override;
    void OnIdUpdate() override;

private:
    enum class EValueType { Text, Format, Id };

    void ShowFormat(std::string_view pattern, TextValues values);

    Ref<engine::Text> text;
    // A "\n" written out in the text of an id becomes a new line.
    bool autoNewLine = false;
    EValueType curValueType = EValueType::Id;
    std::vector<TextValue> prms;
};

} // namespace varno
