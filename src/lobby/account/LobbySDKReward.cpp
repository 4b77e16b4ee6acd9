/*
 * Shows the claim button while a reward for binding is due, and fetches that reward on a touch.
 * UpdateQuest alone decides when it appears, and runs again when either binding or the reward flag
 * changes.
 */
#include "lobby/account/LobbySDKReward.h"

#include "net/session/requests/AccountRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/motion/ShowCharacter.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(LobbySDKReward, UIComponent) {}

void LobbySDKReward::SetUIObject() {
    OnClick(Object().Child("Claim"), &LobbySDKReward::OnBtn_Quest_Reward);
    UpdateQuest();
}

void LobbySDKReward::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_sdkReward, &LobbySDKReward::UpdateQuest);
    Listen(ProxyModelIndex::PlayerPM_facebookBind, &LobbySDKReward::UpdateQuest);
    Listen(ProxyModelIndex::PlayerPM_googleBind, &LobbySDKReward::UpdateQuest);
}

void LobbySDKReward::UpdateQuest() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    // One binding is enough. With Google bound and sdkReward false it shows; once sdkReward is
    // true it stays hidden, whatever is bound later.
    SetActive((player->facebookBind || player->googleBind) && !player->sdkReward);
}

void LobbySDKReward::OnBtn_Quest_Reward() {
    constexpr int32_t takenAlready = 19226;
    SetActive(false);
    ShowCharacter::EnableUIShowCamera(true);
    // The flag is asked again at the touch, so a reward already taken brings a message and no
    // second request.
    if (!Models().PlayerPM()->sdkReward) return FetchSDKReward();
    MessageBox::Show(MessageBox::notice, takenAlready, EMsgBtnType::Confirm, {}, EMsgBtnType::Cancel, {});
}

} // namespace varno
