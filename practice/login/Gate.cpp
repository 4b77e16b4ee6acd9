#include "practice/login/Gate.h"

#include "core/text/Base64.h"
#include "engine/base/LogRecord.h"

#include <random>

namespace practice {

namespace {

// Above those of the made-up players, and like no other number, since the log is searched for them.
constexpr int32_t firstUserId = 7'100'001;

// Not from the game's own chance, which a script makes the same each time.
std::string NewToken() {
    std::random_device random;
    std::string token(16, 0);
    for (char& byte : token) byte = static_cast<char>(random());
    engine::LogRecord::Forbid(token);
    // Without its padding, which a cookie spells in another way.
    engine::LogRecord::Forbid(varno::ToBase64(token).substr(0, 20));
    return token;
}

} // namespace

const Gate::Ticket& Gate::TicketOf(const std::string& identity) {
    if (!tickets.Contains(identity)) {
        tickets[identity] = {firstUserId + issued++, NewToken()};
        engine::LogRecord::Forbid(std::to_string(tickets[identity].userId));
    }
    return tickets.At(identity);
}

std::string Gate::BoundIdentity(std::string_view service, std::string_view id) {
    return "bound\n" + std::string(service) + "\n" + std::string(id);
}

bool Gate::Bind(const std::string& identity, int32_t userId) {
    if (Knows(identity)) return false;
    for (const auto& [other, ticket] : tickets) {
        if (ticket.userId != userId) continue;
        tickets.Add(identity, Ticket(ticket));
        return true;
    }
    return false;
}

void Gate::Unbind(std::string_view prefix, int32_t userId) {
    for (const auto& [identity, ticket] : tickets) {
        if (ticket.userId == userId && identity.starts_with(prefix)) tickets.Remove(std::string(identity));
    }
}

bool Gate::HasIssued(int32_t userId) const { return userId >= firstUserId && userId - firstUserId < issued; }

bool Gate::Admits(int32_t userId, const std::string& token) const {
    for (const auto& [identity, ticket] : tickets) {
        if (ticket.userId == userId) return ticket.token == token;
    }
    return admitsStrangers && !HasIssued(userId);
}

} // namespace practice
