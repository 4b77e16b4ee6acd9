/*
 * Fills the texts of a heading and keeps its tick. A touch on the box flips isChecked through
 * SetIsChecked, which moves the mark and broadcasts the new state, so a touch and a call from code
 * have the same effect.
 */
#include "economy/spare/ShopTypeTitleWidget.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(ShopTypeTitleWidget, UIComponent) {}

bool ShopTypeTitleWidget::Init() {
    OnClick(EWidget::CheckBtn, [this] { SetIsChecked(!isChecked); });
    // Brings the mark in line with the field, and so broadcasts once before the first touch.
    SetIsChecked(isChecked);
    return true;
}

void ShopTypeTitleWidget::SetName(std::string_view name) { Widget<Text>(EWidget::NameText)->SetString(name); }

void ShopTypeTitleWidget::SetCurCount(int32_t count) {
    Widget<Text>(EWidget::CurCountText)->SetString(std::to_string(count));
}

void ShopTypeTitleWidget::SetMaxCount(int32_t count) {
    Widget<Text>(EWidget::MaxCountText)->SetString(std::to_string(count));
}

void ShopTypeTitleWidget::SetIsChecked(bool to) {
    isChecked = to;
    Widget(EWidget::CheckMarkObj)->SetActive(to);
    // Goes out even if the state has not changed.
    EventManager::instance().BroadCast(EventID::ShopPanel_Check_Update, to);
}

} // namespace varno
