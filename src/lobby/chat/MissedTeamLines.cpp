#include "lobby/chat/MissedTeamLines.h"

#include "core/values/GameStage.h"
#include "hud/talk/ChatText.h"
#include "lobby/team/LeaveTheTeam.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"

#include "varno_pb.pb.h"

namespace varno {

void MissedTeamLines::Init() {
    subscriptions.Listen(ProxyModelIndex::ChatPM_chatLobby, this, &MissedTeamLines::OnLine);
    subscriptions.Listen(ProxyModelIndex::ChatPM, this, [this](const ProxyModelUpdateEvent& wholeModel) {
        // The one that comes with the login repeats a line of long ago.
        const bool inMatch = g_gameStage() >= EGameStage::E_GAME_STAGE_LOADING;
        if (inMatch && ChatText::BringsNewLine(wholeModel, &ChatPM::chatLobby)) OnLine();
    });
}

// The chat's bar stands on that screen.
void MissedTeamLines::OnLine() {
    const Shared<const pb::ChatDTO> line = Models().ChatPM()->chatLobby;
    if (line->chattype() == pb::TEAM && !FindScreen<LeaveTheTeam>()) lines.push_back(line);
}

} // namespace varno
