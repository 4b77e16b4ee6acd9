/*
 * Holds the one practice server of this program and the address where the game looks for it. Start
 * tries the port in Address and, if the server got one, writes back which. Otherwise it keeps no
 * server, and the game is led to whoever has that port. Both ways end in Join, which also diverts
 * web requests to this machine.
 */
#include "app/Practice.h"

#include "core/system/Deployment.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/net/Url.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"

#include <charconv>

namespace varno {

namespace {
std::unique_ptr<practice::GameServer> server;
}

HostInfo& Practice::Address() {
    // Read from the deployment at the first call only. Callers get a reference, so a port set
    // before Start is the one that Start tries.
    static HostInfo address = [] {
        const Url lobby = Url::Read("ws://" + Deployment::Get("lobby"));
        HostInfo read{.ip = lobby.host};
        std::from_chars(lobby.port.data(), lobby.port.data() + lobby.port.size(), read.port);
        return read;
    }();
    return address;
}

bool Practice::Start() {
    int32_t& port = Address().port;
    server = std::make_unique<practice::GameServer>(static_cast<uint16_t>(port));
    if (server->Port()) {
        port = server->Port();
        server->gate.admitsStrangers = false;
    } else {
        server = nullptr;
    }
    Join(port);
    Log::Info("Port {}: {}", port, server ? "the practice server is there" : "there is a server already");
    return Runs();
}

void Practice::Join(int32_t port) {
    Address().port = port;
    // The sample addresses name the usual port, and this may be another.
    Http::Divert("http://" + Deployment::Get("lobby") + "/", fmt::format("http://127.0.0.1:{}/", port));
}

void Practice::KeepCompany() {
    // Server throws when none runs here, so this must follow a Start that answered true.
    practice::LearnCompany(Server());
    Server().matches.terms.peace = false;
    Server().matches.terms.seed = 0;
    Server().gate.signInIsDue = true;
}

void Practice::Stop() { server = nullptr; }
bool Practice::Runs() { return server != nullptr; }

practice::GameServer& Practice::Server() {
    if (!server) throw GameError("the practice server does not run");
    return *server;
}

} // namespace varno
