/*
 * Init settles which text OnInfoUpdate writes to, and the wave cell also plays an animation at
 * each start.
 */
#include "ui/notify/SimpleNotifyCell.h"

#include "engine/ui/Animation.h"

namespace varno {

DESCRIBE(SimpleNotifyCell, NotifyCell) {}
DESCRIBE(WaveNotifyCell, SimpleNotifyCell) {}

bool SimpleNotifyCell::Init() {
    notifyText = OptionalWidget<Text>(EWidget::NotifyText);
    if (!notifyText) notifyText = Widget<Text>(Object());
    return true;
}

void WaveNotifyCell::OnStartNotify() { Widget<Animation>(Object())->Play(); }

} // namespace varno
