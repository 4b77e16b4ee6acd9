#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class SelectCountry;
class SettingPanel;

// The pages of the menu, in the order of their tabs.
enum class FunctionType : int32_t { PersonInfo, Setting, Country, Custom };

// The lobby's menu: a column of tabs, and beside it the page of the one that is chosen.
class TFFunctionPanel final : public UIBase<TFFunctionPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::tfFunctionPanelPath;
    static constexpr Event openedBy = EventID::TFFunctionOpen;
    enum class EWidget { ReturnBtn, ToggleRoot, PersonRoot, Setting, Country, Support };

private:
    void SetUIObject() override;
    void RegisterListener() override;

    void OpenPanel();
    void SelectPanel(int32_t index);
    void ClickRet();

    Ref<UIComponent> person;
    Ref<SettingPanel> setting;
    Ref<SelectCountry> country;
    Ref<UIComponent> support;
};

} // namespace varno
