/*
 * SetUIObject has to run before SetActive, which needs the LayoutElement that is added there.
 */
#include "ui/spare/TimeLineCell.h"

namespace varno {

DESCRIBE(TimeLineCell, UIComponent) {}

void TimeLineCell::SetUIObject() {
    timeLine = Widget<Text>(EWidget::TimeLine);
    element = &Object().Add<LayoutElement>();
}

void TimeLineCell::SetActive(bool isActive) {
    element->SetIgnoresLayout(!isActive);
    UIComponent::SetActive(isActive);
}

} // namespace varno
