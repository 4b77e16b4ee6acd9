/*
 * Starts the support service once, and opens its FAQ or a conversation on demand. Whether the
 * start succeeded is kept in hasClient, and without it both ways in return at once. For a
 * conversation the player is read from the models at that moment, so a login since the start is
 * taken into account.
 */
#include "services/ElvaAIHelper.h"

#include "core/system/Deployment.h"
#include "engine/base/Log.h"
#include "net/session/JovVersion.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/outside/SupportService.h"

namespace varno {

void ElvaAIHelper::Init() {
    hasClient = SupportService::Get().Start(Deployment::Get("supportAppKey"), Deployment::Get("supportDomain"),
                                            Deployment::Get("supportPlatformId"));
}

void ElvaAIHelper::OpenFaqs() {
    if (!hasClient) return;
    Log::Info("Open FAQS.");
    SupportService::Get().ShowFaqs();
}

void ElvaAIHelper::OpenElva() {
    if (!hasClient) return;
    Log::Info("A conversation with the support opens");
    const PlayerPM& player = *Models().PlayerPM();
    // A uid of 0 counts as not logged in: the conversation then runs under the name guest, with an
    // empty id.
    const bool loggedIn = player.uid != 0;
    const std::string id = loggedIn ? std::to_string(player.uid) : "";
    const std::string name = loggedIn ? player.nickname : "guest";
    // Name and id go out twice, as fields and in the metadata, each pair from one variable so that
    // they agree. Besides them only resVersion varies.
    SupportService::Get().ShowConversation({.playerName = name,
                                            .playerId = id,
                                            .serverId = "default",
                                            .showConversation = true,
                                            .tags = {"vip0", "s0", "and_usa"},
                                            .metadata = {{"viplevel", "0"},
                                                         {"playerID", id},
                                                         {"server", "0"},
                                                         {"Conversation", "1"},
                                                         {"playerName", name},
                                                         {"channel", "and_usa"},
                                                         {"level", "0"},
                                                         {"resVersion", JovVersion::instance().GetString()}}});
}

} // namespace varno
