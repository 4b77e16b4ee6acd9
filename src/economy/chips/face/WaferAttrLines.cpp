/*
 * Turns attributes and descriptions into cells, taking a new one from the pool for each line and
 * counting it. Init must come before the rest, as they work on the pool. Clear gives the cells
 * back and resets the count, so that a new list can start.
 */
#include "economy/chips/face/WaferAttrLines.h"

#include "economy/chips/face/WaferAttrCell.h"
#include "ui/UIWindow.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

void WaferAttrLines::Init(const Ref<SimpleObjPool>& cells, const Ref<UIWindow>& window) {
    pool = cells;
    pool->InitWith<WaferAttrCell>(window);
}

void WaferAttrLines::Clear() {
    pool->ReleaseAll();
    count = 0;
}

void WaferAttrLines::Add(const WaferAttrInfo& attr) {
    // An attribute can have a value of more than one kind, and each that is not the default gets
    // its own line.
    for (const EValueType kind : valueTypes) {
        if (attr.IsValueDefaut(kind)) continue;
        if (const Ref<WaferAttrCell> cell = NextCell()) cell->Set(attr, kind);
    }
}

void WaferAttrLines::Compare(const WaferAttrInfo& origin, const WaferAttrInfo& target) {
    for (const EValueType kind : valueTypes) {
        // One side is enough for a line, so that a value that appears or vanishes is shown.
        if (origin.IsValueDefaut(kind) && target.IsValueDefaut(kind)) continue;
        if (const Ref<WaferAttrCell> cell = NextCell()) cell->Compare(origin, target, kind);
    }
}

void WaferAttrLines::Add(std::span<const fbs::TextDisplay* const> descriptions) {
    for (const fbs::TextDisplay* description : descriptions) {
        if (const Ref<WaferAttrCell> cell = NextCell()) cell->Set(description);
    }
}

Ref<WaferAttrCell> WaferAttrLines::NextCell() {
    // With a limit of 2 the third request gets null and is not counted. A limit of 0 allows no
    // line.
    if (limitCount >= 0 && count >= limitCount) return nullptr;
    ++count;
    return pool->FetchComponent<WaferAttrCell>();
}

} // namespace varno
