// The player's card: who he is, and the outside accounts with which he finds this character again on another phone.
#pragma once

#include "engine/ui/Image.h"
#include "protocol/ClientEnums.h"
#include "ui/UIComponent.h"

namespace varno {

class LobbyPersonInfo final : public UIComponent {
public:
    void UpdatePlayerInfo();
    void UpdateBtnUI();
    void OnHidden() override;

private:
    bool Init() override;
    void RegisterListener() override;
    // The card has no slots: its widgets are found by path.
    Ref<GameObject> At(std::string_view path) const { return Object().Child(path); }
    void ShowBinding(const std::string& button, bool isBound, int32_t bindTextId, int32_t unbindTextId);

    void OnFaceBookClick();
    void OnGoogleClick();
    void OnSwitchBtn();
    void OnSwitchFaceBook();
    void OnSwitchGoogle();
    void OnClickBG();
    void AskToUnbind(E_SDK_TYPE type);
    // Has the player sign in there, and then sends this request with his account.
    void SignIn(E_SDK_TYPE type, E_BIND_OP op);

    Ref<GameObject> SwitchPanel;
    Shared<Sprite> sp_bind, sp_unbind;
};

} // namespace varno
