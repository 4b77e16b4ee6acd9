#include "lobby/shell/menu/TFFunctionRoot.h"

#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(TFFunctionRoot, UIComponent) {}

void TFFunctionRoot::SetUIObject() {
    OnClick(EWidget::Setting, [] { ReallyOpen(FunctionType::Setting); });
    OnClick(EWidget::Support, [] { ReallyOpen(FunctionType::Custom); });
    OnClick(EWidget::FaceBook, [] { ReallyOpen(FunctionType::PersonInfo); });
    OnClick(EWidget::GooglePlay, [] { ReallyOpen(FunctionType::PersonInfo); });
}

void TFFunctionRoot::RegisterListener() {
    Listen(EventID::TFPersonOpen, [] { ReallyOpen(FunctionType::PersonInfo); });
    Listen(EventID::TfCountryOpen, [] { ReallyOpen(FunctionType::Country); });
}

void TFFunctionRoot::ReallyOpen(FunctionType page) {
    OpenScreen<TFFunctionPanel>();
    EventManager::instance().BroadCast(EventID::TfFuncSelect, static_cast<int32_t>(page));
    EventManager::instance().BroadCast(EventID::TFX_CLICK_SYNTHESIS_MENU_UI);
}

} // namespace varno
