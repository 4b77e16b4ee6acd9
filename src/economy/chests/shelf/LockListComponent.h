#pragma once

#include "ui/UIBase.h"

namespace varno {

struct ListChest;

// A locked place on the shelf: what unlocks it, and what it costs before that.
class LockListComponent final : public UIBase<LockListComponent> {
public:
    enum class EWidget { levelDesc, numText };

    void RefressChest(const ListChest& chest);
};

} // namespace varno
