// A drop-down list for a setting that is a number or an enumeration. A choice reaches the setting when it is saved.
//
//     quality = AddWidget<SettingComboBtn>(EWidget::Quality, settings.GetElement(ESettingType::Quality));
//     quality->InitButtons(qualityIds);
#pragma once

#include "core/settings/SettingElement.h"
#include "ui/UIComponent.h"
#include "ui/list/TemplateForCell.h"
#include "ui/widget/ComboCell.h"

#include <map>
#include <span>

namespace varno {

class SettingComboBtn final : public UIComponent {
public:
    enum class EWidget { SelectBtn, OpenedRoot, ClosedRoot, NameText, CellList, ScrollRoot };

    void Initialize(const Ref<UIWindow>& window, SettingElement& setting);

    // The options, by text id or as they are. In a list each stands for its place, in a map for its key.
    void InitButtons(std::span<const int32_t> ids);
    void InitButtons(std::span<const std::string_view> names);
    void InitButtons(const std::map<int32_t, int32_t>& ids);
    void InitButtons(const std::map<int32_t, std::string>& names);

    // Each choice is saved when it is made.
    bool ImmediateSave = false;

    void OpenList();
    void CloseList();
    void SaveValue();
    void ResetValue();
    // Shows the value of the setting.
    void UpdateWidget();

private:
    bool Init() override;
    void AddOption(EComboTextType type, int32_t value, int32_t textId, std::string_view text);
    void ShowOptions();
    // False when no option stands for the present value.
    bool ShowChoice();
    void Choose(int32_t value);
    void SetOpened(bool isOpened);

    SettingElement* element = nullptr;
    int32_t index = 0;
    std::vector<Shared<ComboCellInfo>> infoList;
    Ref<UIGridAdapter> grid;
};

} // namespace varno
