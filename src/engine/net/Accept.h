#pragma once

#include "engine/net/WebSocket.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/http/message.hpp>
#include <boost/beast/http/string_body.hpp>

namespace engine {

// For a server: the link that a visitor asks for, with the request that he asked with.
std::unique_ptr<WebSocket> AcceptWebSocket(boost::asio::ip::tcp::socket visitor,
                                           boost::beast::http::request<boost::beast::http::string_body> request);

} // namespace engine
