/*
 * Lets the player choose a tutorial to play or a set of pictures to look at. Begin hands the
 * choice to TutorialRequest, which sees it through after this window has gone, while the picture
 * buttons open GuidePanel with the set that belongs to them.
 */
#include "lobby/guide/BeforeGuide.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/guide/GuidePanel.h"
#include "lobby/guide/TutorialRequest.h"
#include "lobby/shell/ReturnPanelContainer.h"

namespace varno {

DESCRIBE(BeforeGuide, UIComponent) {}

namespace {

void ShowPictures(EGuidePictures pictures) {
    OpenScreen<GuidePanel>(pictures);
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::EVT_OPEN_PICTURE_GUIDE);
    events.BroadCast(EventID::SettingPanel_Closed);
}

} // namespace

void BeforeGuide::SetUIObject() {
    OnClick(EWidget::SurGuide, [this] { Begin(false); });
    OnClick(EWidget::TitanGuide, [this] { Begin(true); });
    OnClick(EWidget::SurPicGuide, [] { ShowPictures(EGuidePictures::Normal); });
    OnClick(EWidget::PicGuide, [] { ShowPictures(EGuidePictures::Titan); });
    OnClick(EWidget::returnButton, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
}

void BeforeGuide::RegisterListener() { Listen(openedBy, &BeforeGuide::Open); }

void BeforeGuide::Open() {
    // The panel type is set only on the way from hidden to shown; a repeated event while the
    // window is open skips it.
    if (!IsActive()) SetPanelType(PanelType::SecondaryPanel);
    SetActive(true);
}

void BeforeGuide::Begin(bool isTitan) {
    // If the check stops him, no request is sent and the window stays open for another try.
    if (JovUtility::CheckAndWarnMatching()) return;
    TutorialRequest::instance().Send(isTitan);
    ReturnPanelContainer::ReturnAndHide(*this);
}

} // namespace varno
