/*
 * Keeps an origin level and perhaps a target level, and rewrites its lines from them. With no
 * target, or the origin itself as target, it lists the plain values; otherwise it compares the
 * two. Setting an origin drops the target, so the origin has to be set first.
 */
#include "economy/chips/face/WaferAttrWidget.h"

#include "economy/chips/model/WaferStaticInfo.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(WaferAttrWidget, UIComponent) {}

namespace {
// Takes a copy, so clearing it leaves the level's own attribute untouched.
WaferAttrInfo NoneOf(WaferAttrInfo attr) {
    attr.ClearValue();
    return attr;
}
} // namespace

bool WaferAttrWidget::Init() {
    lines.Init(Widget<SimpleObjPool>(Object()), m_window);
    return true;
}

void WaferAttrWidget::SetOriginLevel(const WaferLevelInfo* level) {
    originLevelInfo = level;
    targetLevelInfo = nullptr;
    UpdateWidget();
}

void WaferAttrWidget::SetTargetLevel(const WaferLevelInfo* level) {
    if (std::exchange(targetLevelInfo, level) != level) UpdateWidget();
}

void WaferAttrWidget::UpdateWidget() {
    // The levels are kept even if nothing can be drawn yet; OnShown draws them later.
    if (!IsInitialized() || !Object().ActiveInTree()) return;
    lines.Clear();
    if (!originLevelInfo) return;
    const WaferLevelInfo& last = targetLevelInfo ? *targetLevelInfo : *originLevelInfo;
    if (&last != originLevelInfo) {
        ShowComparison();
    } else {
        for (const WaferAttrInfo& attr : last.attrInfoList) lines.Add(attr);
    }
    if (showTaskDesc) lines.Add(last.textDisplayList);
}

void WaferAttrWidget::ShowComparison() {
    // Attributes of the target come first, with an empty origin where they are new. The second
    // loop adds those that the target lacks, which fall to nothing.
    for (const WaferAttrInfo& target : targetLevelInfo->attrInfoList) {
        const WaferAttrInfo* origin = originLevelInfo->FindAttr(target.Type());
        lines.Compare(origin ? *origin : NoneOf(target), target);
    }
    for (const WaferAttrInfo& origin : originLevelInfo->attrInfoList) {
        if (!targetLevelInfo->FindAttr(origin.Type())) lines.Compare(origin, NoneOf(origin));
    }
}

} // namespace varno
