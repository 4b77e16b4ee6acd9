#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

// What the first purchase of gold brings on top.
class FirstChargePanel final : public UIBase<FirstChargePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::FirstChargePath;
    static constexpr Event openedBy = EventID::FirstRechargePanelOpen;
    enum class EWidget { Contain, RechargeBtn, CloseBtn };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel();
    void GoToRecharge();

    Ref<UIGridAdapter> grid;
};

} // namespace varno
