#include "ui/window/MessageBox.h"

#include "core/events/EventManager.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageButtonGroup.h"

#include <algorithm>

namespace varno {

DESCRIBE(MessageBox, UIComponent) {}

namespace {
bool IsPointless(const Lent<MessageBoxContext>& question) {
    return question->btnTypeList.size() > 1 &&
           std::ranges::any_of(question->btnCallbackList, &Callback<>::ReceiverGone);
}
} // namespace

void MessageBoxContext::OnRelease() {
    prms.clear();
    btnCallbackList.clear();
    btnTypeList.clear();
}

int32_t MessageBox::Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                         TextValues prms) {
    return Show(titleId, contentId, {{btnType1, cb1}}, prms);
}

int32_t MessageBox::Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                         EMsgBtnType btnType2, const Callback<>& cb2, TextValues prms) {
    return Show(titleId, contentId, {{btnType1, cb1}, {btnType2, cb2}}, prms);
}

int32_t MessageBox::Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                         EMsgBtnType btnType2, const Callback<>& cb2, EMsgBtnType btnType3, const Callback<>& cb3,
                         TextValues prms) {
    return Show(titleId, contentId, {{btnType1, cb1}, {btnType2, cb2}, {btnType3, cb3}}, prms);
}

int32_t MessageBox::Show(int32_t titleId, int32_t contentId, std::initializer_list<Button> buttons, TextValues prms) {
    const Ref<MessageBox> box = CreateWindow();
    if (!box) return 0;
    Lent<MessageBoxContext> context(SmartReferencePool::Fetch<MessageBoxContext>());
    context->uid = ++box->uidCounter;
    context->titleId = titleId;
    context->contentId = contentId;
    context->prms.assign(prms.begin(), prms.end());
    for (const Button& button : buttons) {
        context->btnCallbackList.push_back(button.clicked);
        context->btnTypeList.push_back(button.type);
    }
    const MessageBoxContext& shown = *box->contextStack.emplace_back(std::move(context));
    box->OnOpenMsgBox(shown);
    return shown.uid;
}

void MessageBox::ClearStack() {
    if (const Ref<MessageBox> box = CreateWindow()) box->contextStack.clear();
}

void MessageBox::ForceHide() {
    ClearStack();
    SetActiveSafely(instance, false);
}

bool MessageBox::Init() {
    titleText = Widget<LocalizationText>(EWidget::TitleText);
    contentText = Widget<LocalizationText>(EWidget::ContentText);
    btnGroup = AddWidget<MessageButtonGroup>(EWidget::ButtonGroup);
    SetActive(false);
    return true;
}

void MessageBox::RegisterListener() { Listen(EventID::MsgBox_Btn_Clicked, &MessageBox::OnMsgBtnClicked); }

void MessageBox::OnOpenMsgBox(const MessageBoxContext& context) {
    titleText->SetId(context.titleId);
    if (context.prms.empty())
        contentText->SetId(context.contentId);
    else
        contentText->Format(context.contentId, context.prms);
    btnGroup->SetBtns(context);
    SetActive(true);
}

void MessageBox::OnFrame() {
    if (std::erase_if(contextStack, IsPointless) > 0) ShowLast();
}

void MessageBox::OnMsgBtnClicked(int32_t index) {
    if (contextStack.empty()) {
        Log::Error("MessageBox Stack Out of Range!!!!");
        return SetActive(false);
    }
    // It may ask the next question itself.
    const Lent<MessageBoxContext> answered = std::move(contextStack.back());
    contextStack.pop_back();
    const auto button = static_cast<size_t>(index);
    if (button < answered->btnCallbackList.size()) {
        Objects::Guard(this, "answer", [&] { answered->btnCallbackList[button](); });
    }
    ShowLast();
}

void MessageBox::ShowLast() {
    if (contextStack.empty())
        SetActive(false);
    else
        OnOpenMsgBox(*contextStack.back());
}

} // namespace varno
