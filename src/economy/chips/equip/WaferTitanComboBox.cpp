/*
 * Lists the titans of PilotPM for which WaferModel has an info, and makes the picked one the
 * context's editingTitanInfo. The titans and their name ids are collected side by side, so an
 * index of the box is also an index into titans.
 */
#include "economy/chips/equip/WaferTitanComboBox.h"

#include "core/events/EventManager.h"
#include "economy/chips/model/WaferModel.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/UIComboBox.h"

namespace varno {

DESCRIBE(WaferTitanComboBox, WaferEquipBaseWidget) {}

bool WaferTitanComboBox::Init() {
    comboBox = AddWidget<UIComboBox>(Object());
    comboBox->OnCellClickCb = {this, &WaferTitanComboBox::OnPicked};
    return true;
}

void WaferTitanComboBox::RegisterListener() {
    Listen(EventID::WaferTitan_Added, &WaferTitanComboBox::OnUpdateContext);
    Listen(ProxyModelIndex::PilotPM, &WaferTitanComboBox::OnUpdateContext);
}

void WaferTitanComboBox::OnUpdateContext() {
    titans.clear();
    std::vector<int32_t> nameIds;
    int32_t chosen = -1;
    for (const auto& [uid, record] : Models().PilotPM()->titans) {
        const Shared<WaferTitanInfo> titan = WaferModel::instance().GetTitanInfo(uid);
        // A record without an info gets no entry until a later rebuild finds one.
        if (!titan) continue;
        // Counts the entries kept, not the records passed: if the second of three records is
        // skipped, the third has index 1.
        if (titan == EditingTitan()) chosen = static_cast<int32_t>(titans.size());
        titans.push_back(titan);
        nameIds.push_back(titan->staticInfo.nameId);
    }
    comboBox->InitButtons(nameIds);
    comboBox->SetIndex(chosen);
}

void WaferTitanComboBox::OnPicked(int32_t index) {
    if (index < 0 || index >= std::ssize(titans)) return;
    // The page is saved before editingTitanInfo changes, while the context still points to the
    // titan being left.
    context->SavePage();
    context->editingTitanInfo.SetValue(titans[static_cast<size_t>(index)]);
}

} // namespace varno
