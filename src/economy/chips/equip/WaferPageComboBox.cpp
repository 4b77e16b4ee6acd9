/*
 * Fills a combo box with the page names of the edited titan and turns a pick into that titan's
 * active page. pageIdList is built in the same loop as the names, so an index of the box leads
 * back to a page id. Renaming is left to whoever hears WaferRenamePageDialog_Open_Request;
 * WaferPage_Name_Changed then rebuilds the list.
 */
#include "economy/chips/equip/WaferPageComboBox.h"

#include "lobby/LobbyEvents.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/UIComboBox.h"

namespace varno {

DESCRIBE(WaferPageComboBox, WaferEquipBaseWidget) {}

bool WaferPageComboBox::Init() {
    comboBox = AddWidget<UIComboBox>(EWidget::ComboBox);
    comboBox->OnCellClickCb = {this, &WaferPageComboBox::OnPicked};
    OnClick(EWidget::RenameBtn,
            [this] { EventManager::instance().BroadCast(EventID::WaferRenamePageDialog_Open_Request, EditingPage()); });
    return true;
}

void WaferPageComboBox::RegisterListener() {
    Listen(EventID::WaferPage_Name_Changed, &WaferPageComboBox::OnUpdateContext);
    Listen(ProxyModelIndex::PilotPM, &WaferPageComboBox::OnUpdateContext);
}

void WaferPageComboBox::OnUpdateContext() {
    pageIdList.clear();
    std::vector<std::string> names;
    int32_t chosen = -1;
    if (EditingTitan()) {
        for (const auto& [uid, page] : EditingTitan()->GetPageEnumerator()) {
            // Taken before the name is added, so the third page gives 2. It stays -1 when no page
            // matches.
            if (page == EditingPage()) chosen = static_cast<int32_t>(names.size());
            pageIdList.push_back(uid);
            names.push_back(page->DisplayName());
        }
    }
    comboBox->InitButtons(names);
    comboBox->SetIndex(chosen);
}

void WaferPageComboBox::OnPicked(int32_t index) {
    // Without a titan the list was left empty, so any index is refused before EditingTitan() is
    // used.
    if (index < 0 || index >= std::ssize(pageIdList)) return;
    // Saved before the switch, while the page being left is still the active one.
    context->SavePage();
    EditingTitan()->SetPageActive(pageIdList[static_cast<size_t>(index)]);
}

} // namespace varno
