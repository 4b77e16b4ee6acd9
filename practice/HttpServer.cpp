/*
 * Accepts connections and reads requests in coroutines on the I/O context, then hands each request
 * to the main thread as a Visitor. Listen starts a ShowIn for each connection and goes straight
 * back to accepting, so a slow one holds up no other. Shared pointers keep things alive across the
 * threads: Door may outlast HttpServer, and Asked may outlast its Visitor while a reply is being
 * written.
 */
#include "practice/HttpServer.h"

#include "engine/net/Accept.h"
#include "engine/net/Io.h"

#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/write.hpp>
#include <boost/beast/websocket/rfc6455.hpp>

using namespace engine;
namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::use_awaitable;
using asio::ip::tcp;
using Job = asio::awaitable<void>;

namespace practice {

struct Visitor::Asked {
    explicit Asked(tcp::socket socket) : socket(std::move(socket)) {}
    tcp::socket socket;
    http::request<http::string_body> request;
};

namespace {

// Returns at once. What the job throws goes to io::Caught, not to the caller.
void Begin(Job job) { asio::co_spawn(io::Context(), std::move(job), io::Caught); }

// Both are taken by value, so that the coroutine keeps them until the write is done, even if the
// Visitor is long gone.
Job Reply(std::shared_ptr<Visitor::Asked> asked, http::response<http::string_body> reply) {
    co_await http::async_write(asked->socket, reply, use_awaitable);
}

std::string_view View(boost::beast::string_view text) { return {text.data(), text.size()}; }

} // namespace

struct HttpServer::Door {
    tcp::acceptor acceptor{io::Context()};
    OnVisit onVisit; // main thread only

    static Job Listen(std::shared_ptr<Door> door) {
        // Ends when accepting throws, as it does once the acceptor is closed. That also gives up
        // this coroutine's hold on the door.
        for (;;) Begin(ShowIn(door, co_await door->acceptor.async_accept(use_awaitable)));
    }

    static Job ShowIn(std::shared_ptr<Door> door, tcp::socket socket) {
        socket.set_option(tcp::no_delay(true));
        auto asked = std::make_shared<Visitor::Asked>(std::move(socket));
        boost::beast::flat_buffer buffer;
        co_await http::async_read(asked->socket, buffer, asked->request, use_awaitable);
        io::Hand([door, asked] {
            // Empty when the server has gone in the meantime. The request is then dropped, and its
            // connection with it.
            if (door->onVisit) door->onVisit(std::make_unique<Visitor>(asked));
        });
    }
};

std::string_view Visitor::Method() const { return View(asked->request.method_string()); }
std::string_view Visitor::Path() const { return View(asked->request.target()); }
// Empty when there is no such header. The view points into the request.
std::string_view Visitor::Header(std::string_view name) const {
    return View(asked->request[{name.data(), name.size()}]);
}
const std::string& Visitor::Body() const { return asked->request.body(); }

std::string_view Visitor::Cookie(std::string_view name) const {
    for (std::string_view rest = Header("Cookie"); !rest.empty();) {
        const std::string_view cookie = rest.substr(0, rest.find("; "));
        // From "A=1; B=2" this takes off five characters and leaves "B=2". The last cookie has no
        // separator after it, hence the min.
        rest.remove_prefix(std::min(rest.size(), cookie.size() + 2));
        // The equals sign has to follow directly, or asking for "ID" would find "IDX=5".
        if (cookie.starts_with(name) && cookie.substr(name.size()).starts_with('='))
            return cookie.substr(name.size() + 1);
    }
    return {};
}

void Visitor::Answer(int32_t status, std::string body) {
    http::response<http::string_body> reply(static_cast<http::status>(status), 11, std::move(body));
    reply.set(http::field::connection, "close");
    // Sets the Content-Length from the body.
    reply.prepare_payload();
    Begin(Reply(asked, std::move(reply)));
}

bool Visitor::WantsLink() const { return boost::beast::websocket::is_upgrade(asked->request); }

// The socket moves out, so no Answer may come after this. The request stays, and its cookies can
// still be read.
std::unique_ptr<WebSocket> Visitor::Accept() { return AcceptWebSocket(std::move(asked->socket), asked->request); }

HttpServer::HttpServer(uint16_t wanted, OnVisit onVisit) : door(std::make_shared<Door>()) {
    door->onVisit = std::move(onVisit);
    try {
        door->acceptor = tcp::acceptor(io::Context(), {asio::ip::address_v4::loopback(), wanted});
        // Asked of the acceptor, since with port 0 the system has chosen one. If binding throws,
        // port stays 0 and nobody listens.
        port = door->acceptor.local_endpoint().port();
        Begin(Door::Listen(door));
    } catch (const boost::system::system_error&) {
        // Somebody else has the port.
    }
}

HttpServer::~HttpServer() {
    // Cleared here on the main thread, where ShowIn's handler tests it, so visits still under way
    // find nobody to call. The acceptor belongs to the I/O context and is closed there; the lambda
    // keeps the door alive until then.
    door->onVisit = nullptr;
    asio::post(io::Context(), [door = door] { door->acceptor.close(); });
}

} // namespace practice
