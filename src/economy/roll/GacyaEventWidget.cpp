/*
 * Lists the chests of the activity that GacyaPanel_ShowEvent names. It hides itself when one of
 * its cells is clicked and comes back when the ring's return button is, so the two views need not
 * know each other.
 */
#include "economy/roll/GacyaEventWidget.h"

#include "data/StaticDataManager.h"
#include "economy/roll/GacyaEventCell.h"
#include "economy/roll/GacyaEventInfo.h"
#include "lobby/LobbyEvents.h"
#include "ui/list/UIGridAdapter.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(GacyaEventWidget, UIComponent) {}

bool GacyaEventWidget::Init() {
    grid = AddGrid<GacyaEventCell>(EWidget::GridAdapter);
    return true;
}

void GacyaEventWidget::RegisterListener() {
    Listen(EventID::GacyaPanel_ShowEvent, &GacyaEventWidget::ShowEvent);
    Listen(EventID::GacyaPanel_EventCell_Clicked, [this] { SetActive(false); });
    Listen(EventID::GacyaPanel_RollWidget_ReturnBtn_Clicked, [this] { SetActive(true); });
}

void GacyaEventWidget::ShowEvent(int32_t activityRid) {
    const StaticDataManager& data = StaticDataManager::instance();
    std::vector<Shared<GacyaEventInfo>> infoList;
    for (const int32_t rid : Each(data.activityInfoMap.Get(activityRid)->ActivityChestrid())) {
        // A chest without a row is left out, so Empty also shows when the activity names chests
        // but none of them has a row.
        if (const Row row = data.activityChestInfoMap.Get(rid))
            infoList.emplace_back(MakeShared<GacyaEventInfo>())->Adapt(row);
    }
    Widget(EWidget::Empty)->SetActive(infoList.empty());
    // The list is moved away here, so Empty has to be settled before.
    grid->Refresh(std::move(infoList));
}

} // namespace varno
