/*
 * Lets a setting be chosen from a drop-down list. InitButtons fills infoList and the grid, then
 * UpdateWidget copies the setting's value into index and shows the matching name. A tapped cell
 * goes through Choose, which changes index alone; SaveValue carries it to the setting, at once if
 * ImmediateSave is set. Init has to run before InitButtons, as it makes the grid.
 */
#include "hud/settings/SettingComboBtn.h"

#include "engine/ui/Rectangle.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/ExceptTouchPanel.h"

#include <algorithm>

namespace varno {

DESCRIBE(SettingComboBtn, UIComponent) {}

void SettingComboBtn::Initialize(const Ref<UIWindow>& window, SettingElement& setting) {
    element = &setting;
    UIComponent::Initialize(window);
}

bool SettingComboBtn::Init() {
    grid = AddGrid<ComboCell>(EWidget::CellList);
    // Whether the list is open is not stored apart: the active state of ScrollRoot tells.
    OnClick(EWidget::SelectBtn, [this] { Widget(EWidget::ScrollRoot)->Active() ? CloseList() : OpenList(); });
    return true;
}

void SettingComboBtn::InitButtons(std::span<const int32_t> ids) {
    infoList.clear();
    // The place in the list is the value, so reordering the ids changes what each choice means: of
    // four ids, the third stands for 2.
    for (int32_t value = 0; const int32_t id : ids) AddOption(EComboTextType::Id, value++, id, {});
    ShowOptions();
}

void SettingComboBtn::InitButtons(std::span<const std::string_view> names) {
    infoList.clear();
    for (int32_t value = 0; const std::string_view name : names) AddOption(EComboTextType::String, value++, 0, name);
    ShowOptions();
}

void SettingComboBtn::InitButtons(const std::map<int32_t, int32_t>& ids) {
    infoList.clear();
    // The key is the value, so gaps are allowed: keys 10 and 30 give options for just these two
    // numbers.
    for (const auto& [value, id] : ids) AddOption(EComboTextType::Kv, value, id, {});
    ShowOptions();
}

void SettingComboBtn::InitButtons(const std::map<int32_t, std::string>& names) {
    infoList.clear();
    for (const auto& [value, name] : names) AddOption(EComboTextType::KvStr, value, 0, name);
    ShowOptions();
}

void SettingComboBtn::AddOption(EComboTextType type, int32_t value, int32_t textId, std::string_view text) {
    ComboCellInfo& info = *infoList.emplace_back(MakeShared<ComboCellInfo>());
    info.type = type;
    info.index = value;
    info.textId = textId;
    info.textStr = text;
    info.OnCellClicked = {this, &SettingComboBtn::Choose};
}

void SettingComboBtn::ShowOptions() {
    grid->Refresh(infoList);
    UpdateWidget();
}

void SettingComboBtn::UpdateWidget() {
    if (const auto* number = dynamic_cast<SettingInt*>(element)) index = number->Value();
    if (const auto* choice = dynamic_cast<SettingEnum*>(element)) index = choice->Index();
    ShowChoice();
    CloseList();
}

bool SettingComboBtn::ShowChoice() {
    const auto found = std::ranges::find_if(infoList, [this](const auto& info) { return info->index == index; });
    // The button keeps its former name when nothing matches, and Choose then saves nothing.
    if (found == infoList.end()) return false;
    const ComboCellInfo& info = **found;
    const Ref<LocalizationText> name = Widget<LocalizationText>(EWidget::NameText);
    if (info.type == EComboTextType::Id || info.type == EComboTextType::Kv)
        name->SetId(info.textId);
    else
        name->SetText(info.textStr);
    return true;
}

void SettingComboBtn::Choose(int32_t value) {
    index = value;
    if (ShowChoice() && ImmediateSave) SaveValue();
    CloseList();
}

void SettingComboBtn::OpenList() {
    SetOpened(true);
    // SelectBtn is excepted along with the list, so that a touch on it is left to its own handler,
    // which closes an open list.
    ExceptTouchPanel::Show({Widget<Rectangle>(EWidget::ScrollRoot), Widget<Rectangle>(EWidget::SelectBtn)},
                           {this, &SettingComboBtn::CloseList});
}

void SettingComboBtn::CloseList() { SetOpened(false); }

void SettingComboBtn::SetOpened(bool isOpened) {
    Widget(EWidget::ScrollRoot)->SetActive(isOpened);
    Widget(EWidget::OpenedRoot)->SetActive(isOpened);
    Widget(EWidget::ClosedRoot)->SetActive(!isOpened);
}

void SettingComboBtn::SaveValue() {
    // The choice has to be in the element before element->SaveValue, which is not given the number
    // itself.
    if (auto* number = dynamic_cast<SettingInt*>(element)) number->SetValue(index);
    if (auto* choice = dynamic_cast<SettingEnum*>(element)) choice->SetIndex(index);
    element->SaveValue();
}

void SettingComboBtn::ResetValue() {
    element->ResetValue();
    // Reads the setting again, which drops a choice not yet saved.
    UpdateWidget();
}

} // namespace varno
