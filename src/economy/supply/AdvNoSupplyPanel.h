#pragma once

// What a player without a supply sees before a match: the supplies that he might draw, for a video or for gold, and the
// way into the match without one.

#include "protocol/Messages.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class AbvBuyComponent;
class AdvSupplyContainPanel;

class AdvNoSupplyPanel final : public UIBase<AdvNoSupplyPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::AdvNoSupplyPath;
    static constexpr Event openedBy = EventID::OpenNoAdvSupplyPanel;
    enum class EWidget { Title, Desc, BtnFight, BtnBuy, BtnFree, Contain, ModeText, Close };

    void Close() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel(pb::FightMode mode);
    void ShowTexts(int32_t mode, int32_t title, int32_t desc);
    void ClickFree();
    void ClickFight();
    void ClickClose();

    Ref<AdvSupplyContainPanel> contain;
    Ref<AbvBuyComponent> buyBtn;
    pb::FightMode fightMode{};
};

} // namespace varno
