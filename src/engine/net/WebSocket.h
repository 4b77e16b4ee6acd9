#pragma once

// One link over ws or wss that carries binary messages both ways. It begins to open when it is made; what it has to
// tell comes once a frame, and ends with exactly one call of `closed` or `failed`. It may be dropped at any time, also
// inside its own callbacks, and then ends without a word.

#include "engine/base/Delegate.h"

#include <span>
#include <string>

namespace engine {

class WebSocket {
public:
    struct Opening {
        std::string url;
        std::string origin;
        std::string protocol;
        std::vector<std::pair<std::string, std::string>> cookies;
    };
    explicit WebSocket(Opening opening);
    ~WebSocket();
    WebSocket(const WebSocket&) = delete;
    WebSocket& operator=(const WebSocket&) = delete;

    Delegate<> opened;
    // A whole message. Its bytes stay for the length of the call.
    Delegate<std::span<const uint8_t>> received;
    // The other side closed it, or this one did: code and text.
    Delegate<uint16_t, std::string> closed;
    // It did not open, or broke. When the server refused it, the text of its HTTP status; otherwise empty.
    Delegate<std::string> failed;

    bool IsOpen() const { return state == State::Open; }
    // Something has come in since this was last asked, be it a part of a message.
    bool HasHeard();
    // What is sent while the link opens goes out once it is open; after that, nothing does.
    void Send(std::span<const uint8_t> message);
    // So many bytes wait because the other side does not read.
    size_t Unsent() const;
    // After all that was sent. `closed` follows, within a few seconds even when the other side is silent.
    void Close(uint16_t code = 1000, std::string text = "");

    class Line;
    // Of a server: a link that somebody opened to it.
    explicit WebSocket(std::shared_ptr<Line> line);

private:
    enum class State { Opening, Open, Closing, Over };
    State state = State::Opening;
    std::shared_ptr<Line> line;
};

} // namespace engine
