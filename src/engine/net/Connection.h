#pragma once

// The halves of Http and WebSocket that both threads share. The half that the game holds is `owner`: none once nobody
// listens any more, and only the main thread may look.

#include "engine/net/Http.h"
#include "engine/net/Url.h"
#include "engine/net/WebSocket.h"

#include <array>
#include <atomic>
#include <mutex>

namespace engine {

class Connection : public std::enable_shared_from_this<Connection> {
public:
    virtual ~Connection() = default;
    // From the main thread: whatever it is doing fails.
    void GiveUp();

protected:
    // On the thread. What is only about to connect looks at `dropped` before it does.
    virtual void Drop() = 0;
    bool dropped = false;

    template<class T> std::shared_ptr<T> As() { return std::static_pointer_cast<T>(shared_from_this()); }
};

class HttpCall::Exchange : public Connection {
public:
    HttpCall* owner = nullptr;
    bool connected = false;

protected:
    // On the thread.
    void TellConnected();
    void TellEnd(HttpReply reply);
};

// Messages one after another, in memory that is kept for the next ones.
class MessageList {
public:
    size_t Count() const { return ends.size(); }
    size_t Bytes() const { return bytes.size(); }
    std::span<const uint8_t> operator[](size_t index) const {
        const size_t begin = index == 0 ? 0 : ends[index - 1];
        return {bytes.data() + begin, ends[index] - begin};
    }
    void Add(std::span<const uint8_t> message) {
        bytes.insert(bytes.end(), message.begin(), message.end());
        ends.push_back(bytes.size());
    }
    void Clear() {
        bytes.clear();
        ends.clear();
    }

private:
    std::vector<uint8_t> bytes;
    std::vector<size_t> ends;
};

class WebSocket::Line : public Connection {
public:
    struct End {
        uint16_t code = 1006; // what the protocol calls an end without a word
        std::string text;
        bool orderly = false;
    };

    // From the main thread.
    void Send(std::span<const uint8_t> message);
    size_t Unsent();
    void Close(End end);
    void EndOwner(const End& end);
    WebSocket* owner = nullptr;
    std::atomic<bool> heard = false;

protected:
    // On the thread.
    void TellOpened();
    void TellReceived(std::span<const uint8_t> message);
    // Nothing more can be said. Reading goes on until the other side hangs up, and it has a few seconds for that.
    void TellEnding();
    void TellEnd(End end);

    struct Outgoing {
        MessageList messages;
        std::optional<End> end; // comes after them
    };
    // Begins to write what is outgoing, unless that is under way.
    virtual void Write() = 0;
    // Exchanges what was written for what comes next; false when there is nothing.
    bool TakeOutgoing(Outgoing& written);

private:
    template<class Add> void Queue(const Add& add);
    void DeliverReceived();

    std::mutex mutex;
    Outgoing outgoing;
    bool woken = false; // the thread is about to look at what is outgoing
    alignas(std::max_align_t) std::array<std::byte, 256> wakeUpCall;
    MessageList received;
    std::shared_ptr<Line> handed; // while there is something received
    MessageList delivered;        // main thread only
};

// There is one for plain connections and one for those with TLS. Each takes the compiler long, and has its own file.
struct Transport {
    // Both begin at once.
    std::shared_ptr<HttpCall::Exchange> (*fetch)(HttpRequest request, Url url);
    std::shared_ptr<WebSocket::Line> (*open)(WebSocket::Opening opening, Url url);

    static const Transport plain, secure;
    static const Transport& For(const Url& url) { return url.secure ? secure : plain; }
};

} // namespace engine
