/*
 * Collects the chips that are not on the edited page, filters them by the type chosen in the combo
 * box, sorts them and hands them to the grid. A new context or filter starts again from the top
 * through ShowFromTop, while equipping and model changes go to RefreshGrid and do not rewind. The
 * filter can also be set from outside, by WaferEquip_Change_ComboType.
 */
#include "economy/chips/equip/WaferUnEquipedList.h"

#include "core/events/EventManager.h"
#include "economy/chips/equip/WaferEquipRightCell.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/chips/model/WaferUtility.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/UIComboBox.h"

#include <algorithm>

namespace varno {

DESCRIBE(WaferUnEquipedList, WaferEquipBaseWidget) {}

namespace {

constexpr int32_t AllTypeId = 16053;
// The entries of the filter. The first is for all types.
constexpr std::array filterTypes{EWaferType::Count, EWaferType::Attack, EWaferType::Defence, EWaferType::Task};

} // namespace

bool WaferUnEquipedList::Init() {
    gridAdapter = AddGrid<WaferEquipRightCell>(EWidget::Grid);
    typeComboBox = AddWidget<UIComboBox>(EWidget::TypeComboBox);
    typeComboBox->OnCellClickCb = {this, [this](int32_t) { ShowFromTop(); }};
    std::vector<int32_t> nameIds;
    for (const EWaferType type : filterTypes) {
        // EWaferType::Count is no type of chip here but stands for the entry of all types.
        nameIds.push_back(type == EWaferType::Count ? AllTypeId : WaferUtility::GetTypeNameId(type));
    }
    typeComboBox->InitButtons(nameIds);
    typeComboBox->SetIndex(0);
    return true;
}

void WaferUnEquipedList::RegisterListener() {
    Listen(EventID::Wafer_Equiped, &WaferUnEquipedList::RefreshGrid);
    Listen(EventID::Wafer_UnEquiped, &WaferUnEquipedList::RefreshGrid);
    Listen(EventID::Wafer_AllUnEquiped, &WaferUnEquipedList::RefreshGrid);
    Listen(EventID::Wafer_Added, [this] { refresh.Ask(); });
    Listen(EventID::Wafer_Removed, [this] { refresh.Ask(); });
    Listen(ProxyModelIndex::PilotPM, &WaferUnEquipedList::RefreshGrid);
    Listen(EventID::WaferEquip_Change_ComboType, &WaferUnEquipedList::OnComboTypeChanged);
}

void WaferUnEquipedList::OnComboTypeChanged(EWaferType type) {
    // The search starts behind the entry for all types, yet the index is counted from the very
    // beginning: Defence gives 2. A type without an entry leaves the filter as it is.
    const auto entry = std::ranges::find(filterTypes.begin() + 1, filterTypes.end(), type);
    if (entry != filterTypes.end()) typeComboBox->SetIndex(static_cast<int32_t>(entry - filterTypes.begin()));
    ShowFromTop();
}

void WaferUnEquipedList::ShowFromTop() {
    if (gridAdapter) gridAdapter->Rewind();
    RefreshGrid();
}

void WaferUnEquipedList::RefreshGrid() {
    if (!context || !Object().ActiveInTree()) return;
    std::vector<Shared<WaferInfo>> chips;
    if (EditingPage()) chips = WaferModel::instance().GetUnEquipedInfoList(EditingPage()->id);
    const EWaferType wanted = filterTypes.at(static_cast<size_t>(typeComboBox->Index()));
    std::erase_if(chips, [wanted](const Shared<WaferInfo>& chip) {
        // Under all types the Exp chips are still left out; under one type just that type stays.
        return wanted == EWaferType::Count ? chip->Type() == EWaferType::Exp : chip->Type() != wanted;
    });
    std::ranges::sort(chips, WaferInfo::SortUnEquip);
    // Has to be asked before the list is moved into the grid on the next line.
    Widget(EWidget::Empty)->SetActive(chips.empty());
    gridAdapter->Refresh(std::move(chips));
}

} // namespace varno
