/*
 * Lets the player pick the game's language from a grid. A touched cell comes back as an event and
 * ends in Select, which marks the entry, stores the setting and redraws; the button then leads on
 * to CreateCharaPanel.
 */
#include "lobby/login/LanguageChoosePanel.h"

#include "core/settings/SettingManager.h"
#include "core/text/LanguageNames.h"
#include "lobby/LobbyEvents.h"
#include "lobby/login/CreateCharaPanel.h"
#include "lobby/login/LanguageCell.h"
#include "ui/Screens.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

DESCRIBE(LanguageChoosePanel, UIComponent) {}

bool LanguageChoosePanel::Init() {
    LanguageAdapter = AddGrid<LanguageCell>(EWidget::LanguageGrid);
    OnClick(EWidget::BtnSelect, &LanguageChoosePanel::ClickOK);
    // The grid and its entries must exist before Select, which marks and redraws them.
    InitData();
    Select(I18NType::English);
    SetActive(false);
    return true;
}

void LanguageChoosePanel::RegisterListener() {
    Listen(EventID::SelectLanguage, &LanguageChoosePanel::OnLanguageCellSeleceted);
    Listen(openedBy, [this] { SetActive(true); });
}

void LanguageChoosePanel::InitData() {
    for (size_t i = 0; i < languageNames.size(); ++i) {
        const auto entry = MakeShared<LanguageForChoose>();
        // The index is the language, so languageNames must keep the order of I18NType. English
        // goes to the front and the rest keep their order: A, English, B becomes English, A, B.
        entry->rid = static_cast<I18NType>(i);
        entry->language = languageNames[i];
        languageList.insert(entry->rid == I18NType::English ? languageList.begin() : languageList.end(), entry);
    }
}

void LanguageChoosePanel::Select(I18NType chosen) {
    for (const Shared<LanguageForChoose>& entry : languageList) entry->isSelected = entry->rid == chosen;
    SettingManager::instance().SetEnum(ESettingType::Language, chosen, true);
    LanguageAdapter->Refresh(languageList);
}

void LanguageChoosePanel::OnLanguageCellSeleceted(const Ref<LanguageCell>& cell) { Select(cell->language->rid); }

void LanguageChoosePanel::ClickOK() {
    OpenScreen<CreateCharaPanel>();
    SetActive(false);
}

} // namespace varno
