/*
 * Fits the background to each new text, and takes the cell's time from its animation.
 */
#include "ui/notify/PlateNotifyCell.h"

#include "engine/ui/Animation.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(PlateNotifyCell, NotifyCell) {}

bool PlateNotifyCell::Init() {
    notifyText = Widget<Text>(EWidget::NotifyText);
    bgTrans = Widget<Rectangle>(EWidget::Bg);
    anim = Widget<Animation>(Object());
    deltaWidth = bgTrans->Width();
    SetTarTime(anim->Length());
    return true;
}

void PlateNotifyCell::OnInfoUpdate() {
    notifyText->SetString(Info()->notifyStr);
    // Without this the width read next could still be that of the text before. A margin of 40 and
    // a text of 120 give 160.
    Layout::RebuildNow(notifyText->Rect());
    bgTrans->SetWidth(deltaWidth + notifyText->Rect().Width());
}

void PlateNotifyCell::OnStartNotify() { anim->Play(); }

} // namespace varno
