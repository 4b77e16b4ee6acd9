#pragma once

// The door of the practice server: whoever knocks over HTTP is shown in on the main thread, once a frame.

#include "engine/net/WebSocket.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace practice {

// Somebody who has asked for something and waits for the answer, as long as this is kept. Dropped without one, the
// connection ends.
class Visitor {
public:
    std::string_view Method() const;
    std::string_view Path() const; // with the query
    std::string_view Header(std::string_view name) const;
    std::string_view Cookie(std::string_view name) const;
    const std::string& Body() const;

    void Answer(int32_t status, std::string body = "");

    // Asks for a WebSocket. Any answer refuses it.
    bool WantsLink() const;
    std::unique_ptr<engine::WebSocket> Accept();

    struct Asked;
    explicit Visitor(std::shared_ptr<Asked> asked) : asked(std::move(asked)) {}

private:
    std::shared_ptr<Asked> asked;
};

class HttpServer {
public:
    using OnVisit = std::function<void(std::unique_ptr<Visitor>)>;

    // On 127.0.0.1 and nowhere else. Port 0 is any that is free.
    HttpServer(uint16_t port, OnVisit onVisit);
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;

    // 0 when somebody else has the port.
    uint16_t Port() const { return port; }

private:
    struct Door;
    std::shared_ptr<Door> door;
    uint16_t port = 0;
};

} // namespace practice
