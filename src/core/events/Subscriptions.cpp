/*
 * Owns the relays by source address; the two that Follow may add share one, so Remove takes both.
 */
#include "core/events/Subscriptions.h"

namespace varno {

void Subscriptions::Keep(Relay* relay, const void* source) { relays.emplace_back(relay)->source = source; }

void Subscriptions::Remove(const void* source) {
    std::erase_if(relays, [source](const std::unique_ptr<Relay>& relay) { return relay->source == source; });
}

void Subscriptions::Clear() { relays.clear(); }

} // namespace varno
