#include "lobby/shell/rewards/FirstChargePanel.h"

#include "data/StaticDataManager.h"
#include "economy/recharge/RechargePanel.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/rewards/UpLevelCell.h"
#include "ui/list/UIGridAdapter.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(FirstChargePanel, UIComponent) {}

void FirstChargePanel::SetUIObject() {
    grid = AddGrid<UpLevelCell>(EWidget::Contain);
    OnClick(EWidget::RechargeBtn, &FirstChargePanel::GoToRecharge);
    OnClick(EWidget::CloseBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
}

void FirstChargePanel::RegisterListener() { Listen(openedBy, &FirstChargePanel::OpenPanel); }

void FirstChargePanel::OpenPanel() {
    std::vector<Shared<LocalReward>> rewards;
    for (const auto* reward : Each(StaticDataManager::instance().GetGameConfig()->FirstRechargeReward())) {
        rewards.push_back(RewardOfItem(reward->DropID(), reward->Count()));
    }
    grid->Refresh(std::move(rewards));
    SetPanelType(PanelType::PopupPanel);
    SetActive(true);
}

void FirstChargePanel::GoToRecharge() {
    ReturnPanelContainer::ReturnAndHide(*this);
    OpenScreen<RechargePanel>();
}

} // namespace varno
