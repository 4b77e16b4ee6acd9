/*
 * A language as the list keeps it, and the cell that shows it.
 */
#pragma once

#include "core/text/I18NType.h"
#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

struct LanguageForChoose final : ListRecord {
    I18NType rid = I18NType::English;
    // Owns no text, so what it points to must outlive the record.
    std::string_view language;
    bool isSelected = false;
};

class LanguageCell final : public UICell {
public:
    enum class EWidget { LanguageText, SelectImg };

    void SetCell(const ListItem& item) override;

    Shared<LanguageForChoose> language;

private:
    bool Init() override;

    Ref<Text> languageText;
    Ref<GameObject> selectImg;
};

} // namespace varno
