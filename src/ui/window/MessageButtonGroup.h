#pragma once

#include "ui/UIComponent.h"

namespace varno {

class LocalizationText;
struct MessageBoxContext;
struct UIEvent;

// One of them. A click goes out as MsgBox_Btn_Clicked with its index.
class MessageButton final : public UIComponent {
public:
    enum class EWidget { Text };

    void Initialize(const Ref<UIWindow>& window, int32_t i);
    void SetTextId(int32_t id);

protected:
    bool Init() override;

private:
    void OnClicked(UIEvent* e);

    Ref<LocalizationText> text;
    int32_t index = 0;
};

// The buttons below a question: as many as its template has, of which some are shown.
class MessageButtonGroup final : public UIComponent {
public:
    enum class EWidget { Button1, Button2, Button3 };

    void SetBtns(const MessageBoxContext& context);

protected:
    bool Init() override;

private:
    std::vector<Ref<MessageButton>> btns;
};

} // namespace varno
