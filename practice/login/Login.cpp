/*
 * Answers the HTTP login with a verdict and, on success, the user id, token and address for the
 * link to the lobby. Judge decides first, so a refused visitor has no ticket issued.
 */
#include "practice/GameServer.h"
#include "practice/Lessons.h"

#include "core/text/TextParts.h"

#include "varno_pb.pb.h"

#include <fmt/core.h>

using namespace varno;

namespace practice {

namespace {

// Zero for what is missing.
std::array<int32_t, 3> ReadVersion(std::string_view text) {
    // "1.12" gives {1, 12, 0}; a fourth part is ignored. As numbers, 1.9 is lower than 1.12, which
    // it would not be as text.
    std::array<int32_t, 3> version{};
    for (int32_t& part : version) {
        const std::string_view digits = text.substr(0, text.find('.'));
        part = ReadInteger<int32_t>(digits).value_or(0);
        text.remove_prefix(std::min(text.size(), digits.size() + 1));
    }
    return version;
}

// Empty for somebody who does not say.
std::string IdentityOf(const Visitor& visitor) {
    // A bound account goes before the device, so the same player can be reached from another
    // device.
    const std::string_view bound = visitor.Header("SDKID"), device = visitor.Header("UUID");
    if (!bound.empty()) return Gate::BoundIdentity(visitor.Header("SDKTYPE"), bound);
    return device.empty() ? "" : fmt::format("device\n{}", device);
}

pb::LobbyStatus Judge(const Gate& gate, const Visitor& visitor) {
    // A set refusal overrides everything else, even for a visitor with no identity.
    if (gate.refusal != pb::SUCCESS) return gate.refusal;
    if (ReadVersion(visitor.Header("VERSION")) < gate.lowestVersion) return pb::VERSION_ERROR;
    return IdentityOf(visitor).empty() ? pb::LOBBY_ERROR : pb::SUCCESS;
}

} // namespace

void LearnLogin(GameServer& server) {
    server.OnPath("/api/login", [&server](Visitor& visitor) {
        pb::LoginResultDTO result;
        result.set_lobbystatus(Judge(server.gate, visitor));
        if (result.lobbystatus() == pb::SUCCESS) {
            const Gate::Ticket& ticket = server.gate.TicketOf(IdentityOf(visitor));
            result.set_uid(ticket.userId);
            result.set_token(ticket.token);
            result.mutable_lobbynodeaddress()->set_ip("127.0.0.1");
            result.mutable_lobbynodeaddress()->set_port(server.Port());
            result.set_isfromeuropa(server.gate.european);
        }
        // Refusals go out with 200 too: the reason is in lobbystatus.
        visitor.Answer(200, result.SerializeAsString());
    });
}

} // namespace practice
