#include "ui/window/MessageButtonGroup.h"

#include "core/events/EventManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/BackKey.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(MessageButton, UIComponent) {}
DESCRIBE(MessageButtonGroup, UIComponent) {}

namespace {
// What is written on each kind of button.
constexpr std::array<int32_t, static_cast<size_t>(EMsgBtnType::Count)> textIds{19057, 19058, 19049, 19050};
} // namespace

void MessageButton::Initialize(const Ref<UIWindow>& window, int32_t i) {
    UIComponent::Initialize(window);
    index = i;
}

bool MessageButton::Init() {
    text = Widget<LocalizationText>(EWidget::Text);
    OnClick(Object(), &MessageButton::OnClicked);
    return true;
}

void MessageButton::SetTextId(int32_t id) { text->SetId(id); }

void MessageButton::OnClicked(UIEvent*) { EventManager::instance().BroadCast(EventID::MsgBox_Btn_Clicked, index); }

bool MessageButtonGroup::Init() {
    for (int32_t i = 0; i < SlotCount(); ++i) btns.push_back(AddWidget<MessageButton>(static_cast<EWidget>(i), i));
    return true;
}

void MessageButtonGroup::SetBtns(const MessageBoxContext& context) {
    for (size_t i = 0; i < btns.size(); ++i) {
        const bool used = i < context.btnTypeList.size();
        btns[i]->SetActive(used);
        if (!used) continue;
        const EMsgBtnType type = context.btnTypeList[i];
        btns[i]->SetTextId(textIds.at(static_cast<size_t>(type)));
        // Escape agrees to nothing, wherever the refusal stands.
        const bool refuses = type == EMsgBtnType::No || type == EMsgBtnType::Cancel;
        const Ref<BackKey> key = btns[i]->Object().Get<BackKey>();
        if (key) key->SetEnabled(refuses || context.btnTypeList.size() == 1);
    }
}

} // namespace varno
