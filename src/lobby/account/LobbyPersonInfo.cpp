/*
 * Shows the player's card and lets him bind, unbind or switch his outside accounts. A touch leads
 * either to SignIn, whose callback sends the request once the service has answered, or to
 * AskToUnbind, which sends it after a confirmation. Neither redraws the card: UpdateBtnUI does so
 * when the bindings in PlayerPM change. SwitchPanel is a small dialog within the card and is
 * closed again whenever the card is hidden.
 */
#include "lobby/account/LobbyPersonInfo.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/MonoExtension.h"
#include "engine/base/Log.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/account/LobbySDKReward.h"
#include "lobby/login/PrivacyPanel.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/AccountRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/FacebookCtrl.h"
#include "services/GoogleCtrl.h"
#include "ui/Screens.h"
#include "ui/motion/ShowCharacter.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageBox.h"

namespace varno {

namespace {

namespace BindingText {
constexpr int32_t notBound = 19195, bound = 19196, reallyUnbind = 19201;
// Each pair belongs to one button, first the text that offers to bind and then the one that offers
// to unbind. The state line below uses bound and notBound for both buttons.
constexpr int32_t bindSocial = 19197, unbindSocial = 19198, bindGameServices = 19199, unbindGameServices = 19200;
} // namespace BindingText

} // namespace

DESCRIBE(LobbyPersonInfo, UIComponent) {}

bool LobbyPersonInfo::Init() {
    SwitchPanel = At("SwitchDlg");
    SwitchPanel->SetActive(false);
    // The picture for binding is borrowed from the Google button as the layout has it. It must be
    // read before UpdateBtnUI at the end of Init, which may put the other picture there.
    sp_bind = Widget<Image>(At("Google/BindImage"))->Sprite();
    sp_unbind = Widget<Image>(At("unbind"))->Sprite();

    OnClick(At("BG_1"), &LobbyPersonInfo::OnClickBG);
    OnClick(At("Facebook"), &LobbyPersonInfo::OnFaceBookClick);
    OnClick(At("Google"), &LobbyPersonInfo::OnGoogleClick);
    OnClick(At("Rectbg/Rect/SwitchAccount"), &LobbyPersonInfo::OnSwitchBtn);
    OnClick(At("SwitchDlg/Facebook"), &LobbyPersonInfo::OnSwitchFaceBook);
    OnClick(At("SwitchDlg/Google"), &LobbyPersonInfo::OnSwitchGoogle);
    // The dialog's background and its cross both close only the dialog; the card stays open.
    for (const auto* path : {"SwitchDlg/BG_1", "SwitchDlg/Close"}) {
        OnClick(At(path), [this] { SwitchPanel->SetActive(false); });
    }
    const Ref<GameObject> privacyBtn = At("Rectbg/Rect/SwitchFlag");
    OnClick(privacyBtn, [] { PrivacyPanel::OpenPravicyCheck(CreateScreen<PrivacyPanel>()); });
    // The button has its handler in any case, but only players from Europe get to see it.
    privacyBtn->SetActive(PrivacyPanel::IsFromEurope());

    AddWidget<LobbySDKReward>(At("BindReward"));
    UpdatePlayerInfo();
    UpdateBtnUI();
    return true;
}

// Both bindings end in the same method, since the red dot depends on the two together.
void LobbyPersonInfo::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_facebookBind, &LobbyPersonInfo::UpdateBtnUI);
    Listen(ProxyModelIndex::PlayerPM_googleBind, &LobbyPersonInfo::UpdateBtnUI);
}

// Whatever took the card away, he comes back to it and to no question.
void LobbyPersonInfo::OnHidden() { SetActiveSafely(SwitchPanel, false); }

void LobbyPersonInfo::UpdatePlayerInfo() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    // Gender 0 shows the male icon and every other value the female one, so exactly one of them is
    // on.
    At("Head/MaleIcon")->SetActive(player->gender == 0);
    At("Head/FemaleIcon")->SetActive(player->gender != 0);
    Widget<Text>(At("Head/Nameframe/NameText"))->SetString(player->nickname);
    Widget<Text>(At("Head/IDframe/IDText"))->SetString("UID :" + std::to_string(player->uid));
}

void LobbyPersonInfo::UpdateBtnUI() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    ShowBinding("Facebook", player->facebookBind, BindingText::bindSocial, BindingText::unbindSocial);
    ShowBinding("Google", player->googleBind, BindingText::bindGameServices, BindingText::unbindGameServices);
    // The dot lies outside the card, under its parent, and shows only while nothing is bound. With
    // Facebook bound and Google not, it is off.
    SetActiveSafely(Object().Parent()->Child("Top/TopLeft/Head/redPoint"),
                    !player->facebookBind && !player->googleBind);
}

// The button offers the opposite of the present state: a bound account gets the unbind picture and
// text, while the info line says that it is bound. The paths are built from the button's name, so
// both buttons need the same children.
void LobbyPersonInfo::ShowBinding(const std::string& button, bool isBound, int32_t bindTextId, int32_t unbindTextId) {
    const std::string image = button + "/BindImage";
    Widget<Image>(At(image))->SetSprite(isBound ? sp_unbind : sp_bind);
    Widget<LocalizationText>(At(image + "/Text"))->SetId(isBound ? unbindTextId : bindTextId);
    Widget<LocalizationText>(At(image + "/Info/Text"))->SetId(isBound ? BindingText::bound : BindingText::notBound);
}

void LobbyPersonInfo::OnFaceBookClick() {
    // Sent at every touch, before it is known whether he binds or unbinds and whether he goes
    // through with it.
    EventManager::instance().BroadCast(EventID::EVT_BIND_SDK_ACCOUNT);
    if (Models().PlayerPM()->facebookBind) return AskToUnbind(E_SDK_TYPE::E_FACEBOOK);
    SignIn(E_SDK_TYPE::E_FACEBOOK, E_BIND_OP::E_BIND);
}

void LobbyPersonInfo::OnGoogleClick() {
    EventManager::instance().BroadCast(EventID::EVT_BIND_SDK_ACCOUNT);
    if (!Models().PlayerPM()->googleBind) return SignIn(E_SDK_TYPE::E_GOOGLE, E_BIND_OP::E_BIND);
    GoogleCtrl::SignOut();
    AskToUnbind(E_SDK_TYPE::E_GOOGLE);
}

// Unbinding needs no SignIn: confirming sends the request at once, and cancelling sends nothing.
void LobbyPersonInfo::AskToUnbind(E_SDK_TYPE type) {
    MessageBox::Show(MessageBox::notice, BindingText::reallyUnbind, EMsgBtnType::Confirm,
                     {this, [type] { SendBindSDK("", "", type, E_BIND_OP::E_UNBIND); }}, EMsgBtnType::Cancel, {});
}

// Signed out everywhere, the player is asked for the account that he wants.
void LobbyPersonInfo::OnSwitchBtn() {
    SwitchPanel->SetActive(true);
    FacebookCtrl::instance().Logout();
    GoogleCtrl::SignOut();
}

void LobbyPersonInfo::OnSwitchFaceBook() {
    SwitchPanel->SetActive(false);
    FacebookCtrl::instance().Logout();
    SignIn(E_SDK_TYPE::E_FACEBOOK, E_BIND_OP::E_SWITCH);
}

// OnSwitchBtn, the only way to open this dialog, has already signed Google out.
void LobbyPersonInfo::OnSwitchGoogle() {
    SwitchPanel->SetActive(false);
    SignIn(E_SDK_TYPE::E_GOOGLE, E_BIND_OP::E_SWITCH);
}

void LobbyPersonInfo::SignIn(E_SDK_TYPE type, E_BIND_OP op) {
    const bool isSocial = type == E_SDK_TYPE::E_FACEBOOK;
    // Type and operation are captured by value because the answer may come long after SignIn has
    // returned.
    const auto send = [type, op](bool result, const std::string& id) {
        const bool social = type == E_SDK_TYPE::E_FACEBOOK, switches = op == E_BIND_OP::E_SWITCH;
        // Without the id, which is all that a login needs.
        Log::Warning("{}CB_{} result:{}", social ? "FaceBook" : "Google", switches ? "Login" : "Bind", result);
        // A failed sign-in is only logged, and the account stays as it was. Of the four cases,
        // only switching with Facebook passes "no" as the first argument; both Google cases and
        // binding Facebook don't.
        if (result) SendBindSDK(social && switches ? "no" : "", id, type, op);
    };
    if (isSocial) {
        // The callback is set before Login, so that even an immediate answer finds it. There is
        // one for each service, and a new sign-in replaces the last.
        FacebookCtrl::instance().loginCB = {this, send};
        FacebookCtrl::instance().Login();
    } else if (GoogleCtrl::instance) {
        // Reached only if the Google service exists; without it the touch ends here and no request
        // is sent.
        GoogleCtrl::instance->loginCB = {this, send};
        GoogleCtrl::SignIn(false);
    }
}

void LobbyPersonInfo::OnClickBG() {
    // The team is announced again and the camera for the shown character turned back on, so the
    // lobby behind the card is complete once it closes.
    EventManager::instance().BroadCast(EventID::TeamMateChange, TeamMateContainer::GetInstance().GetAllElement());
    SetActive(false);
    ShowCharacter::EnableUIShowCamera(true);
}

} // namespace varno
