#pragma once

// What the bars for grenades and for supplies share: one kind is ready to hand, and the others unfold above it until
// something else is touched.

#include "battle/item/ItemDataManager.h"
#include "battle/player/EHideFlagType.h"
#include "hud/backpack/quick/QuickItemCell.h"

namespace varno {

class QuickItemBar : public UIComponent {
public:
    enum class EWidget { SelectedCell, GridAdapter, OpenBtn, CloseBtn, BtnRoot };

    void Close() override;

protected:
    using Infos = std::vector<Shared<QuickItemInfo>>;

    // After the two cells' classes are in place.
    bool Init() override;
    void RegisterListener() override;
    virtual void RefreshPanel() = 0;

    // The stacks of this kind, in the backpack's order.
    static Infos Carried(ItemDataManager::E_TYPE kind);
    // None unless it is among them.
    static Shared<QuickItemInfo> TakeOut(Infos& infos, int32_t rid);
    // The flag says whether there is anything to show.
    void Show(const Shared<QuickItemInfo>& selected, Infos others, EHideFlagType flag);
    void Fold() { UpdateState(EState::Fold); }

    Ref<UIGridAdapter> gridAdapter;

private:
    enum class EState { Fold, Unfold };

    void UpdateState(EState state);
};

} // namespace varno
