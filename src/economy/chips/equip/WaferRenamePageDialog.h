#pragma once

// Asks for a new name of a page. It is taken as typed: only the player himself ever reads it.

#include "ui/UIComponent.h"

namespace engine {
class InputField;
}

namespace varno {

class WaferPageInfo;

class WaferRenamePageDialog final : public UIComponent {
public:
    enum class EWidget { InputField, ConfirmBtn, CancelBtn };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnOpenRequest(const Shared<WaferPageInfo>& page);
    void OnConfirmClicked();

    Ref<InputField> nameInput;
    Shared<WaferPageInfo> pageInfo;
};

} // namespace varno
