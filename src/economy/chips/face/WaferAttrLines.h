#pragma once

// Writes a list of what chips do, line by line, with the WaferAttrCells of a pool. What is 0 gets no line.

#include "economy/chips/model/WaferAttrInfo.h"

#include <span>

namespace varno {

class SimpleObjPool;
class UIWindow;
class WaferAttrCell;

class WaferAttrLines {
public:
    void Init(const Ref<SimpleObjPool>& cells, const Ref<UIWindow>& window);

    void Clear();
    void Add(const WaferAttrInfo& attr);
    void Compare(const WaferAttrInfo& origin, const WaferAttrInfo& target);
    void Add(std::span<const fbs::TextDisplay* const> descriptions);
    int32_t Count() const { return count; }

    // Lines beyond it are dropped. Below 0 there is none.
    int32_t limitCount = -1;

private:
    // None when the list is full.
    Ref<WaferAttrCell> NextCell();

    Ref<SimpleObjPool> pool;
    int32_t count = 0;
};

} // namespace varno
