/*
 * Shows one language by name with a mark if it is selected. A click sends the cell itself with
 * SelectLanguage, and LanguageChoosePanel takes the language from its record.
 */
#include "lobby/login/LanguageCell.h"

#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(LanguageCell, UICell) {}

bool LanguageCell::Init() {
    languageText = Widget<Text>(EWidget::LanguageText);
    selectImg = Widget(EWidget::SelectImg);
    OnClick(Object(), [this] { EventManager::instance().BroadCast(EventID::SelectLanguage, Ref<LanguageCell>(this)); });
    return true;
}

void LanguageCell::SetCell(const ListItem& item) {
    language = item.Record<LanguageForChoose>();
    languageText->SetString(language->language);
    selectImg->SetActive(language->isSelected);
}

} // namespace varno
