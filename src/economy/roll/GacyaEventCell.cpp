/*
 * Shows one chest and follows its counts for as long as the cell holds it. A click on GacyaBtn
 * broadcasts the chest, which hides the list and opens the ring. Of the two buttons one shows at a
 * time, as needCompose says.
 */
#include "economy/roll/GacyaEventCell.h"

#include "core/events/EventManager.h"
#include "data/UISpriteUtility.h"
#include "economy/roll/GacyaEventInfo.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/CountWidget.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(GacyaEventCell, UICell) {}

bool GacyaEventCell::Init() {
    count = AddWidget<CountWidget>(EWidget::Count);
    OnClick(EWidget::GacyaBtn,
            [this] { EventManager::instance().BroadCast(EventID::GacyaPanel_EventCell_Clicked, info); });
    OnClick(EWidget::ComposeBtn, [] {});
    SetNeedCompose(false);
    return true;
}

void GacyaEventCell::SetCell(const ListItem& item) {
    // A cell can be given another chest. The old one's values must be let go while info still
    // points to it, or their changes would go on redrawing this cell.
    if (info) {
        StopListening(info->curChipCount);
        StopListening(info->needCompose);
    }
    info = item.Record<GacyaEventInfo>();
    Widget<Image>(EWidget::Icon)->SetSprite(UISpriteUtility::GetSprite(info->iconPath));
    Widget<LocalizationText>(EWidget::Title)->SetId(info->chest->Title());
    count->SetCur(info->curChipCount.Value());
    count->SetMax(info->maxChipCount);
    SetNeedCompose(info->needCompose.Value());
    Listen(info->curChipCount, [this] { count->SetCur(info->curChipCount.Value()); });
    Listen(info->needCompose, [this] { SetNeedCompose(info->needCompose.Value()); });
}

void GacyaEventCell::SetNeedCompose(bool needCompose) {
    Widget(EWidget::GacyaBtn)->SetActive(!needCompose);
    Widget(EWidget::ComposeBtn)->SetActive(needCompose);
}

} // namespace varno
