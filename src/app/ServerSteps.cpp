#include "app/ServerSteps.h"

#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "engine/play/Script.h"
#include "practice/GameServer.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

practice::Gate& ServersGate() { return Practice::Server().gate; }

void AddLoginSteps() {
    using engine::Script, engine::Words;
    using ServiceList = practice::Gate::ServiceList;
    const std::pair<const char*, pb::LobbyStatus> refusals[] = {
        {"let the server refuse logins", pb::LOBBY_BUSY},
        {"let the server refuse logins from this region", pb::LOBBY_IP_UNSUPPORTED},
        {"let the server refuse logins for maintenance", pb::LOBBY_MAINTANCE},
        {"let the server accept logins", pb::SUCCESS},
    };
    for (const auto& [phrase, status] : refusals) {
        Script::AddStep(phrase, [status](Words&) { ServersGate().refusal = status; });
    }
    Script::AddStep("let the game be too old", [](Words&) { ServersGate().lowestVersion = {127, 0, 0}; });
    Script::AddStep("let the server be in Europe", [](Words&) { ServersGate().european = true; });
    Script::AddStep("let the service list be dead", [](Words&) { ServersGate().serviceList = ServiceList::Dead; });
    Script::AddStep("let the service list be garbled",
                    [](Words&) { ServersGate().serviceList = ServiceList::Garbled; });
}

} // namespace

void AddServerSteps() {
    using engine::Script, engine::Words;
    AddLoginSteps();
    Script::AddStep("cut the link", [](Words&) { Practice::Server().CutLinks(); });
    Script::AddStep("let the server stay away", [](Words&) { Practice::Server().SetAway(true); });
    Script::AddStep("let the server come back", [](Words&) { Practice::Server().SetAway(false); });
    Script::AddStep("let a day pass", [](Words&) { Rehearsal::Skip(24); });
    Script::AddStep("let hours pass", [](Words& words) { Rehearsal::Skip(words.Number()); });
}

} // namespace varno
