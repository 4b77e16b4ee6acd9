#pragma once

#include "data/Row.h"
#include "data/Tables.h"
#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

// Writes descriptions of the static data into the Text of its object: texts in the player's language with colours and
// values in them. It follows the language by itself as long as it shows a single record.
class TextDisplayWidget final : public UIComponent {
public:
    void SetText(Row<fbs::TextDisplay> record);
    // A list of records, one below the other.
    template<class List>
        requires requires(const List& list) { Row<fbs::TextDisplay>(*list.begin()); }
    void SetText(const List& records) {
        Begin(EValueType::IdList);
        for (const auto& record : records) AddLine(record);
        Show();
    }
    void SetEmpty() { SetText(std::string_view()); }

    // As it is written there.
    void SetText(std::string_view string);
    const std::string& Text() const { return text->String(); }

    static void Describe(Fields<TextDisplayWidget>& fields);

protected:
    bool Init() override;
    void RegisterListener() override;

private:
    enum class EValueType { Text, Id, IdList };

    void Begin(EValueType type);
    void AddLine(Row<fbs::TextDisplay> record);
    void Show();
    std::string GetText(Row<fbs::TextDisplay> record);
    void OnLanguageChanged();

    Ref<engine::Text> text;
    // The records' own colours are left out.
    bool keepOriginColor = false;
    EValueType curValueType = EValueType::Id;
    Row<fbs::TextDisplay> data;
    // Something of what is shown depends on the language.
    bool isLocalization = false;
    std::string lines;
    bool isFirstLine = true;
};

} // namespace varno
