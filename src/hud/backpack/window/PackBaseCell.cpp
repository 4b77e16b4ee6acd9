/*
 * Shows one thing in the backpack window and takes part in the selection. A touch broadcasts the
 * cell, and every cell that hears it lights up or goes dark by comparing it with itself. The
 * highlight is thus the only record here of being selected, and SetCell and OnRecycle ask it
 * whether others must be told.
 */
#include "hud/backpack/window/PackBaseCell.h"

#include "battle/item/ItemSprites.h"
#include "engine/time/Routine.h"
#include "hud/HudEvents.h"
#include "hud/backpack/Belongings.h"

namespace varno {

DESCRIBE(PackBaseCell, UICell) { fields("whileEmpty", &PackBaseCell::whileEmpty); }

bool PackBaseCell::Init() {
    iconImage = Widget<Image>(EWidget::Icon);
    nameText = Widget<Text>(EWidget::Name);
    highlight = Widget(EWidget::Highlight);
    OnClick(Object(), &PackBaseCell::OnItemClicked);
    return true;
}

void PackBaseCell::RegisterListener() { Listen(EventID::PackPanel_Item_Selected, &PackBaseCell::OnItemSelected); }

void PackBaseCell::SetCell(const ListItem& item) {
    // The old record is kept for the comparison below, which is by identity: a new record counts
    // as a change even with the same rid.
    const Shared<PackBaseCellInfo> before = std::exchange(info, item.Record<PackBaseCellInfo>());
    const bool holds = info->rid > 0;
    nameText->SetString(Belongings::NameOf(info->rid));
    iconImage->SetSprite(IconOf(info->rid));
    iconImage->SetEnabled(holds);
    if (whileEmpty) whileEmpty->SetActive(!holds);

    if (!highlight->Active()) return;
    if (!holds)
        EventManager::instance().BroadCast(EventID::PackPanel_Item_SelectClear);
    else if (info != before)
        StartRoutine(StartNotify());
}

void PackBaseCell::OnRecycle() {
    if (highlight->Active()) {
        Highlight(false);
        EventManager::instance().BroadCast(EventID::PackPanel_Item_SelectClear);
    }
    info = nullptr;
}

Shared<Sprite> PackBaseCell::IconOf(int32_t rid) const { return UISpriteUtility::GetItemIconSprite(rid); }

void PackBaseCell::OnItemClicked() {
    if (info && info->rid > 0) EventManager::instance().BroadCast(EventID::PackPanel_Item_Selected, this);
}

// A list was made anew, and the selected cell may show another thing. One message of the server can do that several
// times over, so the description waits for the last.
Routine PackBaseCell::StartNotify() {
    co_await EndOfFrame();
    // Asked again, as the selection may have moved on by the end of the frame.
    if (highlight->Active()) OnItemClicked();
}

} // namespace varno
