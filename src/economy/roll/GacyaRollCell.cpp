/*
 * Shows one drop of the ring. A click broadcasts the cell's index, and each cell hears every
 * highlight and compares it with its own index, so lighting one cell puts out the last.
 */
#include "economy/roll/GacyaRollCell.h"

#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(GacyaRollCell, UIComponent) {}

bool GacyaRollCell::Init() {
    OnClick(Object(), [this] { EventManager::instance().BroadCast(EventID::GacyaPanel_RollCell_Clicked, index); });
    return true;
}

void GacyaRollCell::RegisterListener() {
    Listen(EventID::GacyaPanel_RollCell_Highlight,
           [this](int32_t lit) { Widget(EWidget::Highlight)->SetActive(lit == index); });
}

void GacyaRollCell::SetDrop(Row<fbs::ActivityChestDrop> drop) {
    Widget<Image>(EWidget::Icon)->SetSprite(UISpriteUtility::GetItemSprite(drop->DropID()));
    // Without a drop the count is left blank.
    Widget<Text>(EWidget::CountText)->SetString(drop ? NumericStringManager::GetNumber(drop->Count()) : "");
}

void GacyaRollCell::SetState(EState to) {
    // Stores the new state and compares the old one in one step; an unchanged state leaves the
    // widgets alone.
    if (std::exchange(curState, to) == to) return;
    Widget(EWidget::GainRoot)->SetActive(to == EState::Gain);
    Widget(EWidget::ExceptRoot)->SetActive(to == EState::Except);
}

} // namespace varno
