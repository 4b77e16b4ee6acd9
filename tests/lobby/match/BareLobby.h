/*
 * Connects the client to a practice server in the same process and gives the link a second to
 * stand before the lobby's panel opens. Tests then call the panel directly, change the account
 * through Me and read from the link what the server has heard.
 */
#pragma once

#include "app/Install.h"
#include "core/events/Subscriptions.h"
#include "lobby/match/LobbyPanelNew.h"
#include "net/session/JovLobbyClient.h"
#include "practice/Account.h"
#include "support/Online.h"
#include "support/Windows.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <gmock/gmock.h>

// The lobby's root panel, with a link to the practice server and nothing else around it.
struct BareLobby : testing::Test, varno::Trackable {
    BareLobby() {
        varno::InstallRooms();
        varno::JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
        RunOnline(1);
        lobby = varno::OpenScreen<varno::LobbyPanelNew>();
    }

    // Throws if no client is connected, so it is of use only once the link stands.
    practice::Client& Link() { return *server.Clients().at(0); }
    practice::Account& Me() { return server.AccountOf(Link()); }
    auto Sent(varno::fb::VarnoChannel channel) {
        return std::ranges::count(Link().heard, static_cast<uint16_t>(channel), &practice::Message::channel);
    }

    TestWindows windows;
    practice::GameServer server;
    varno::Ref<varno::LobbyPanelNew> lobby;
    varno::Subscriptions subscriptions;
};
