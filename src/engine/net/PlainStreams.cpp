/*
 * Builds the fetching and talking templates for plain TCP, and wraps a visitor's socket as a
 * server's WebSocket.
 */
#include "engine/net/Accept.h"
#include "engine/net/Streams.h"

namespace engine {

template<> tcp::socket Kind<tcp::socket>::Make() { return tcp::socket(io::Context()); }
// Without TLS there is nothing to agree on, so this ends at once.
template<> Job Kind<tcp::socket>::Greet(tcp::socket&, const Url&) { co_return; }

const Transport Transport::plain{Fetch<tcp::socket>, Open<tcp::socket>};

std::unique_ptr<WebSocket> AcceptWebSocket(tcp::socket visitor, http::request<http::string_body> request) {
    auto made = std::make_shared<Talking<tcp::socket>>(std::move(visitor));
    Begin(made, made->Accept(std::move(request)));
    return std::make_unique<WebSocket>(std::move(made));
}

} // namespace engine
