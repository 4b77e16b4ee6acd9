/*
 * Makes the tabs, moves the mark between them and fills in their counts. The listeners just record
 * the wanted tab, and OnFrame makes the change. EWidget, ShopTypeCell::typeLists and typeCells
 * share one order, so an index means the same tab in all three.
 */
#include "economy/shop/tabs/ShopTypeListWidget.h"

#include "core/events/EventManager.h"
#include "economy/shop/model/ShopFactory.h"
#include "economy/shop/tabs/ShopTypeCell.h"

namespace varno {

DESCRIBE(ShopTypeListWidget, UIComponent) {}

bool ShopTypeListWidget::Init() {
    for (int32_t i = 0; i < static_cast<int32_t>(EWidget::Count); ++i) {
        typeCells.emplace_back(AddWidget<ShopTypeCell>(EWidget(i)))->index = i;
    }
    typeCells[0]->Click();
    // Marked by hand, because both indices are already 0 and OnFrame would see nothing to change.
    typeCells[0]->SetChosen(true);
    return true;
}

void ShopTypeListWidget::RegisterListener() {
    Listen(EventID::ShopPanel_Type_Index, &ShopTypeListWidget::SetAnima);
    // New offers lead back to the titans without any tab being touched.
    Listen(EventID::ShopPanel_Type_Selected, [this](EShopItemType type) {
        if (type == ShopTypeCell::typeLists[0]) SetAnima(0);
    });
}

void ShopTypeListWidget::SetAnima(int32_t index) { wantedIndex = static_cast<size_t>(index); }

void ShopTypeListWidget::OnFrame() {
    // A choice made during a slide waits here. The last one wins, since one index is kept: tabs 1
    // and then 4 touched during a slide lead straight to 4.
    if (wantedIndex == oldIndex || typeCells[oldIndex]->IsSliding() || typeCells.at(wantedIndex)->IsSliding()) return;
    typeCells[oldIndex]->SetChosen(false);
    typeCells[wantedIndex]->SetChosen(true);
    oldIndex = wantedIndex;
}

void ShopTypeListWidget::ShowCounts() {
    const ShopFactory& shop = ShopFactory::GetInstance();
    for (size_t i = 0; i < typeCells.size(); ++i) {
        int32_t owned = 0, all = 0;
        const auto add = [&](EShopItemType type) {
            owned += shop.GetShopByEShopItemType(type)->GetOweCount();
            all += shop.GetShopByEShopItemType(type)->GetAllElementCount();
        };
        add(ShopTypeCell::typeLists[i]);
        // Patterns and cloths share one tab, so their numbers are added: 2 of 10 and 3 of 8 show
        // as 5 and 18.
        if (IsParachute(ShopTypeCell::typeLists[i])) add(EShopItemType::ParachuteBackground);
        typeCells[i]->SetCount(owned, all);
    }
}

} // namespace varno
