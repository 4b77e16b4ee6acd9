/*
 * Turns two kinds of answers from the lobby into something the player sees. JovLobbyClient calls
 * Register when its link opens and Deregister when it closes, which puts one handler on each
 * channel and takes it off again. The answer to a search ends in a message or in the friend search
 * hook. The answer to a binding ends in a message, except for a successful switch of account,
 * which leads back to the login state.
 */
#include "net/session/LobbyReplies.h"

#include "core/StateMachine.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionState.h"
#include "net/session/SessionTexts.h"
#include "ui/window/MessageBox.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

void ShowNobodyHasThatId() {
    const Ref<MessageBox> box = MessageBox::CreateWindow();
    if (!box) return;
    box->SetPanelType(PanelType::PopupPanel);
    // The callback captures its own Ref to the box, since it runs after this function has
    // returned.
    MessageBox::Show(MessageBox::notice, SessionText::NoSuchPlayer, EMsgBtnType::Confirm,
                     {&*box, [box] { Hooks<SessionHooks>().ReturnPanel(*box); }});
}

void OnServerQueryPacket(Packet& packet) {
    const auto found = packet.GetPbObject<pb::QueryPlayerByUIdAck>();
    if (!found) return;
    // A uid of -1 and a portrait with nation 0 both count as nobody found; they differ in how the
    // player is told.
    if (found->playeruid() == -1) {
        ShowNobodyHasThatId();
    } else if (found->portrait().nation() == 0) {
        MessageBox::Tell(SessionText::NoSuchPlayer);
    } else {
        Hooks<SessionHooks>().SetSearchFriend(found->playeruid(), found->portrait());
    }
}

int32_t TextOfBinding(E_BIND_RESULT result, E_SDK_TYPE type) {
    using enum E_BIND_RESULT;
    switch (result) {
    case E_BIND_OK:
        return SessionText::Bound;
    case E_BIND_FAIL:
        return SessionText::BindFailed;
    case E_UNBIND_OK:
        return SessionText::Unbound;
    case E_UNBIND_FAIL:
        return SessionText::UnbindFailed;
    case E_SWITCH_FAIL:
        return type == E_SDK_TYPE::E_FACEBOOK ? SessionText::NoSocialAccount : SessionText::NoGameServicesAccount;
    case E_REWARD_SUCCESS:
        return SessionText::BindRewardGiven;
    case E_REWARD_FAIL_NO_BIND:
    case E_REWARD_FAIL_REWARDED:
        return SessionText::BindRewardRefused;
    // The result is cast from a number in the packet and need not match an enumerator, so unknown
    // values get this text. E_SWITCH_OK does not come here, as OnServerSDKBindPacket handles it
    // first.
    default:
        return SessionText::ConnectionLost;
    }
}

// The order matters. The account is stored first, so that the login state finds it, and the link
// is closed before the state changes, because BeginLogin refuses a new login while the old one
// stands.
void OnSwitchAccountOK(E_SDK_TYPE type, const std::string& sdkID) {
    SessionState::SdkType = type;
    SessionState::SdkID = sdkID;
    SessionState::AutoLogin = true;
    JovLobbyClient::instance().Close();
    Hooks<SessionHooks>().ChangeState(EStateType::LoginState);
}

void OnServerSDKBindPacket(Packet& packet) {
    const auto reply = packet.GetPbObject<pb::SDKBindResultDTO>();
    if (!reply) return;
    const auto result = static_cast<E_BIND_RESULT>(reply->result());
    const auto type = static_cast<E_SDK_TYPE>(reply->type());
    if (result == E_BIND_RESULT::E_SWITCH_OK) return OnSwitchAccountOK(type, reply->sdkid());
    MessageBox::Tell(TextOfBinding(result, type));
}

} // namespace

void LobbyReplies::Register(JovBaseNetworkClient& client) {
    client.RegisterDispatcher(fb::VarnoChannel::E_QUERY_PLAYER_BY_UID, &OnServerQueryPacket);
    client.RegisterDispatcher(fb::VarnoChannel::E_SDK_BIND, &OnServerSDKBindPacket);
}

void LobbyReplies::Deregister(JovBaseNetworkClient& client) {
    // Channel and handler must be the same pairs that Register uses, or a handler stays behind on
    // the client.
    client.DeregisterDispatcher(fb::VarnoChannel::E_QUERY_PLAYER_BY_UID, &OnServerQueryPacket);
    client.DeregisterDispatcher(fb::VarnoChannel::E_SDK_BIND, &OnServerSDKBindPacket);
}

} // namespace varno
