#include "lobby/friends/UnreadFriends.h"

#include "core/values/GameStage.h"
#include "hud/talk/ChatText.h"
#include "lobby/chat/ChatFramePanel.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"

#include "varno_pb.pb.h"

namespace varno {

void UnreadFriends::Init() {
    subscriptions.Listen(ProxyModelIndex::ChatPM_chatLobby, this, &UnreadFriends::OnLine);
    subscriptions.Listen(ProxyModelIndex::ChatPM, this, [this](const ProxyModelUpdateEvent& wholeModel) {
        // The one that comes with the login repeats a line of long ago.
        const bool inMatch = g_gameStage() >= EGameStage::E_GAME_STAGE_LOADING;
        if (inMatch && ChatText::BringsNewLine(wholeModel, &ChatPM::chatLobby)) OnLine();
    });
}

// Where there is a chat, it knows better who is read.
void UnreadFriends::OnLine() {
    const pb::ChatDTO& chat = *Models().ChatPM()->chatLobby;
    if (chat.chattype() == pb::FRIEND && !FindScreen<ChatFramePanel>()) Add(chat.fromwhouid());
}

} // namespace varno
