#pragma once

// What the thread does for Http and WebSocket, over a plain stream or one with TLS. Only the file of each includes
// this.

#include "engine/net/Connection.h"
#include "engine/net/Io.h"

#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>

#include <algorithm>

namespace engine {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
namespace websocket = beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;

// Work on the thread that takes a while. What it throws ends it.
using Job = asio::awaitable<void>;

// The connection stays until the job is over.
inline void Begin(std::shared_ptr<Connection> connection, Job job) {
    asio::co_spawn(io::Context(), std::move(job), [connection](std::exception_ptr thrown) { io::Caught(thrown); });
}

// The game asks the web for nothing but a few lists and texts.
constexpr size_t longestReply = 1 << 20;
// Of a WebSocket, whose messages come unasked and are copied on their way to the game.
constexpr size_t longestFrame = 8 << 20;

inline Job Connect(tcp::socket& socket, const Url& url, const bool& dropped) {
    if (url.host.empty()) throw boost::system::system_error(asio::error::host_not_found);
    tcp::resolver resolver(io::Context());
    boost::system::error_code noNumber;
    auto places = resolver.resolve(url.host, url.port, tcp::resolver::numeric_host, noNumber);
    if (noNumber) places = co_await resolver.async_resolve(url.host, url.port, use_awaitable);
    if (dropped) throw boost::system::system_error(asio::error::operation_aborted);
    co_await asio::async_connect(socket, places, use_awaitable);
    // Small messages must not wait for company.
    socket.set_option(tcp::no_delay(true));
}

// How a stream of one kind is made, and what both sides agree on once it is connected.
template<class Stream> struct Kind {
    static Stream Make();
    static Job Greet(Stream& stream, const Url& url);
};

// A line break in a value would let it add lines of its own to the request.
inline void SetHeader(http::fields& fields, std::string_view name, std::string_view value) {
    if (value.find_first_of("\r\n") != value.npos) {
        throw boost::system::system_error(asio::error::invalid_argument, "a header of several lines");
    }
    fields.set({name.data(), name.size()}, {value.data(), value.size()});
}

template<class Stream> class Fetching final : public HttpCall::Exchange {
public:
    Fetching(HttpRequest request, Url url) : request(std::move(request)), url(std::move(url)) {}

    Job Run() {
        HttpReply result;
        try {
            co_await Connect(beast::get_lowest_layer(stream), url, dropped);
            co_await Kind<Stream>::Greet(stream, url);
            TellConnected();
            const Message message = Write();
            co_await http::async_write(stream, message, use_awaitable);

            beast::flat_buffer buffer;
            http::response_parser<Body> parser;
            parser.body_limit(longestReply);
            co_await http::async_read(stream, buffer, parser, use_awaitable);
            auto& reply = parser.get();
            result.end = HttpReply::End::Finished;
            result.status = static_cast<int32_t>(reply.result_int());
            result.statusText = reply.reason();
            result.body = std::move(reply.body());
        } catch (const std::exception& error) {
            io::Caught(std::current_exception());
            result.error = error.what();
        }
        TellEnd(std::move(result));
    }

private:
    using Body = http::vector_body<uint8_t>;
    using Message = http::request<Body>;

    Message Write() const {
        const bool post = request.method == HttpRequest::Method::Post;
        Message message(post ? http::verb::post : http::verb::get, url.target, 11);
        message.set(http::field::host, url.authority);
        message.set(http::field::connection, "close");
        message.set(http::field::cache_control, "no-cache");
        for (const auto& [name, value] : request.headers) SetHeader(message, name, value);
        message.body() = request.body;
        if (!request.formField.empty()) PutIntoForm(message);
        message.prepare_payload();
        return message;
    }

    void PutIntoForm(Message& message) const {
        std::vector<uint8_t>& body = message.body();
        // Ends the field, so it must not occur inside.
        std::string boundary = "--field";
        while (!std::ranges::search(body, boundary).empty()) boundary += '-';
        const std::string before = "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + request.formField +
                                   "\"; filename=\"" + request.formField +
                                   "\"\r\nContent-Type: application/octet-stream\r\n\r\n";
        const std::string after = "\r\n--" + boundary + "--\r\n";
        body.insert(body.begin(), before.begin(), before.end());
        body.insert(body.end(), after.begin(), after.end());
        message.set(http::field::content_type, "multipart/form-data; boundary=" + boundary);
    }

    void Drop() override { beast::get_lowest_layer(stream).close(); }

    const HttpRequest request;
    const Url url;
    Stream stream = Kind<Stream>::Make();
};

template<class Stream> class Talking final : public WebSocket::Line {
public:
    explicit Talking(Stream stream) : socket(std::move(stream)) {
        socket.read_message_max(longestFrame);
        socket.auto_fragment(false);
        socket.binary(true);
        socket.control_callback([this](websocket::frame_type kind, beast::string_view) {
            if (kind == websocket::frame_type::close) TellEnding();
        });
    }

    // Of a client.
    Job Open(WebSocket::Opening opening, Url url) {
        websocket::response_type reply;
        try {
            co_await Connect(beast::get_lowest_layer(socket), url, dropped);
            co_await Kind<Stream>::Greet(socket.next_layer(), url);
            socket.set_option(websocket::stream_base::decorator(
                [&](websocket::request_type& request) { Complete(request, opening); }));
            co_await socket.async_handshake(reply, url.authority, url.target, use_awaitable);
            co_await Talk();
        } catch (const boost::system::system_error& error) {
            const bool refused = error.code() == websocket::error::upgrade_declined;
            TellEnd({.text = refused ? std::string(reply.reason()) : ""});
        } catch (const std::exception&) {
            io::Caught(std::current_exception());
            TellEnd({});
        }
    }

    // Of a server, whose visitor has asked for this.
    Job Accept(http::request<http::string_body> request) {
        try {
            co_await socket.async_accept(request, use_awaitable);
            co_await Talk();
        } catch (const std::exception&) {
            io::Caught(std::current_exception());
            TellEnd({});
        }
    }

private:
    static void Complete(websocket::request_type& request, const WebSocket::Opening& opening) {
        if (!opening.origin.empty()) SetHeader(request, "Origin", opening.origin);
        if (!opening.protocol.empty()) SetHeader(request, "Sec-WebSocket-Protocol", opening.protocol);
        std::string cookies;
        for (const auto& [name, value] : opening.cookies) {
            cookies += (cookies.empty() ? "" : "; ") + name + "=" + value;
        }
        if (!cookies.empty()) SetHeader(request, "Cookie", cookies);
    }

    // Until the other side is gone, or has agreed to a close.
    Job Talk() {
        TellOpened();
        open = true;
        Write();
        beast::flat_buffer buffer;
        boost::system::error_code end;
        while (!end) {
            // Bit by bit, since a long message on a slow line is a sign of life too.
            do {
                co_await socket.async_read_some(buffer, 0, asio::redirect_error(use_awaitable, end));
                if (!end) heard = true;
            } while (!end && !socket.is_message_done());
            if (!end && socket.got_binary()) {
                TellReceived({static_cast<const uint8_t*>(buffer.data().data()), buffer.size()});
            }
            buffer.clear();
        }
        // Where this side closes, reading may end without telling that the other one has agreed.
        if (end != websocket::error::closed && !socket.reason()) throw boost::system::system_error(end);
        TellEnd({.code = socket.reason().code, .text = socket.reason().reason.c_str(), .orderly = true});
    }

    void Write() override {
        // After a frame that breaks the rules the stream has said its farewell by itself, and tells nobody.
        if (open && !socket.is_open()) TellEnding();
        if (!open || writing) return;
        writing = true;
        Begin(shared_from_this(), WriteAll());
    }

    Job WriteAll() {
        while (TakeOutgoing(outgoing)) {
            for (size_t i = 0; i < outgoing.messages.Count(); ++i) {
                const std::span<const uint8_t> message = outgoing.messages[i];
                co_await socket.async_write(asio::buffer(message.data(), message.size()), use_awaitable);
            }
            if (outgoing.end) {
                const auto code = static_cast<websocket::close_code>(outgoing.end->code);
                co_await socket.async_close({code, outgoing.end->text}, use_awaitable);
            }
        }
        writing = false;
    }

    void Drop() override { beast::get_lowest_layer(socket).close(); }

    websocket::stream<Stream> socket;
    bool open = false;
    bool writing = false;
    Outgoing outgoing;
};

template<class Stream> std::shared_ptr<HttpCall::Exchange> Fetch(HttpRequest request, Url url) {
    auto made = std::make_shared<Fetching<Stream>>(std::move(request), std::move(url));
    Begin(made, made->Run());
    return made;
}

template<class Stream> std::shared_ptr<WebSocket::Line> Open(WebSocket::Opening opening, Url url) {
    auto made = std::make_shared<Talking<Stream>>(Kind<Stream>::Make());
    Begin(made, made->Open(std::move(opening), std::move(url)));
    return made;
}

} // namespace engine
