#include "practice/login/Gate.h"

#include <random>

namespace practice {

namespace {

// Above those of the made-up players.
constexpr int32_t firstUserId = 100'001;

// Not from the game's own chance, which a script makes the same each time.
std::string NewToken() {
    std::random_device random;
    std::string token(16, 0);
    for (char& byte : token) byte = static_cast<char>(random());
    return token;
}

} // namespace

const Gate::Ticket& Gate::TicketOf(const std::string& identity) {
    const int32_t next = firstUserId + static_cast<int32_t>(tickets.Count());
    if (!tickets.Contains(identity)) tickets[identity] = {next, NewToken()};
    return tickets.At(identity);
}

bool Gate::HasIssued(int32_t userId) const {
    return userId >= firstUserId && userId - firstUserId < static_cast<int32_t>(tickets.Count());
}

bool Gate::Admits(int32_t userId, const std::string& token) const {
    for (const auto& [identity, ticket] : tickets) {
        if (ticket.userId == userId) return ticket.token == token;
    }
    return admitsStrangers;
}

} // namespace practice
