#pragma once

// An entry of the list of nearby things, with what it would be worth to the player.

#include "battle/pick/ItemInReach.h"
#include "ui/ListItem.h"

namespace varno {

struct PickItemInfo final : ListRecord, ItemInReach {
    explicit PickItemInfo(const ItemInReach& item);

    // One of his firearms shoots it, or has a place for it.
    bool needHighlight = false;
    // Of a firearm: the accessories on it.
    int32_t componentCount = 0;
    // Of equipment: what he wears there, and by how many levels this is better.
    std::string curNameStr;
    int32_t grade = 0;
    // It finds room beside what he has, or is better than that. All else would be refused, or only exchanged.
    bool isGain = false;
    // Of whatever picks it up (Control.h). In a hurry he takes one thing after the other at the same place, but what is
    // exchanged would come back.
    float Pause() const { return isGain ? 0 : 3; }
};

} // namespace varno
