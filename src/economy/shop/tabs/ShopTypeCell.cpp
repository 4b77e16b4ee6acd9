/*
 * Shows one tab's counts and whether it is chosen. A click just sends out the tab's type and
 * index; the look changes when the owner of the tabs calls SetChosen.
 */
#include "economy/shop/tabs/ShopTypeCell.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "ui/motion/MoveAnimation.h"

namespace varno {

DESCRIBE(ShopTypeCell, UIComponent) {}

bool ShopTypeCell::Init() {
    OnClick(Object(), &ShopTypeCell::Click);
    anima = Object().GetOrAdd<MoveAnimation>();
    anima->Init();
    // Must follow the creation of anima, which SetChosen uses.
    SetChosen(false);
    return true;
}

void ShopTypeCell::Click() {
    // An index outside the list throws here, before either event goes out.
    EventManager::instance().BroadCast(EventID::ShopPanel_Type_Selected, typeLists.at(static_cast<size_t>(index)));
    EventManager::instance().BroadCast(EventID::ShopPanel_Type_Index, index);
}

void ShopTypeCell::SetCount(int32_t owned, int32_t all) {
    Widget<Text>(EWidget::CurCountText)->SetString(std::to_string(owned));
    Widget<Text>(EWidget::MaxCountText)->SetString(std::to_string(all));
}

void ShopTypeCell::SetChosen(bool isChosen) {
    Widget(EWidget::HasSelect)->SetActive(isChosen);
    Widget(EWidget::NotSelect)->SetActive(!isChosen);
    anima->ToggleAnima(isChosen);
}

bool ShopTypeCell::IsSliding() const { return !anima->isEnd; }

} // namespace varno
