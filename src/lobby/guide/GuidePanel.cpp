/*
 * Shows one of two sets of pictures page by page. Open picks the set and starts at page 0, and the
 * two arrow buttons ask ShowPage for the neighbour of the current index.
 */
#include "lobby/guide/GuidePanel.h"

#include "core/events/EventManager.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/ShowOnlyChild.h"

namespace varno {

DESCRIBE(GuidePanel, UIComponent) {}

bool GuidePanel::Init() {
    OnClick(EWidget::ReturnBtn, EventID::GuidePanel_Closed);
    OnClick(EWidget::PreBtn, [this] { ShowPage(index - 1); });
    OnClick(EWidget::NextBtn, [this] { ShowPage(index + 1); });
    SetActive(false);
    return true;
}

void GuidePanel::RegisterListener() {
    Listen(openedBy, &GuidePanel::Open);
    Listen(EventID::GuidePanel_Closed, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
}

void GuidePanel::Open(EGuidePictures pictures) {
    if (!IsActive()) SetPanelType(PanelType::FullScreenPanel);
    curType = pictures;
    Widget(EWidget::GuideInventory)->SetActive(curType == EGuidePictures::Normal);
    Widget(EWidget::TitanInventory)->SetActive(curType == EGuidePictures::Titan);
    ShowPage(0);
    SetActive(true);
}

void GuidePanel::ShowPage(int32_t page) {
    GameObject& pages = *Widget(curType == EGuidePictures::Normal ? EWidget::GuideInventory : EWidget::TitanInventory);
    // Open must activate the chosen set before it asks for a page, since a hidden one is skipped
    // here. An empty set also ends here, before the remainder would divide by zero.
    if (!pages.Active() || pages.ChildCount() == 0) return;
    // Adding the count keeps a step back from page 0 from going negative: of 5 pages, (-1 + 5) % 5
    // is 4, the last, and a step on from there gives (5 + 5) % 5, which is 0.
    index = (page + pages.ChildCount()) % pages.ChildCount();
    ShowOnlyChild(pages, index);
}

} // namespace varno
