#pragma once

// The weapons for the pilot, or those for titans. Each of the two slots has tabs of its own, which leave out what does
// not fit it.

#include "economy/loadout/containers/PreparedContainWithTag.h"
#include "economy/loadout/items/TFBasePilot.h"

#include <array>

namespace varno {

class TFWeaponeContainer final : public PreparedContainWithTag<TFWeapone> {
public:
    // PilotWeapone or TitanWeapone.
    explicit TFWeaponeContainer(TFItemSuper::ItemType kind);

    void InitContainer() override;
    // Whose weapons count as equipped.
    void SetEquiedWeapone(const Shared<TFBasePilot>& holder);
    // The slot that is being filled. 0 is the main one.
    void SetSlotAndUpdate(int32_t slot);

private:
    bool IsForTitans() const { return kind == TFItemSuper::ItemType::TitanWeapone; }
    void UpateShopPolit();
    void UpatePolit();

    Shared<TFBasePilot> basePilot;
    const std::array<Shared<TFtagContain>, 2> tagContain{tag, MakeShared<TFtagContain>(kind)};
};

} // namespace varno
