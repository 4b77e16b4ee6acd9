/*
 * Joins a socket, which its user may drop at any time, to a Line that lives on as long as some
 * handler still holds it. News goes up through io::Hand, and the handed calls reach the socket
 * only through `owner`, which is null once the socket is over or gone. Messages go down through
 * `outgoing`, filled under the mutex and taken as a whole by TakeOutgoing.
 */
#include "engine/net/WebSocket.h"

#include "engine/net/Connection.h"
#include "engine/net/Io.h"
#include "engine/object/Objects.h"

#include <boost/asio/bind_allocator.hpp>
#include <boost/asio/post.hpp>

namespace engine {

namespace {

// Seconds that the other side has to agree to a close, or to hang up after one.
constexpr double farewell = 3;

// Memory for a handler of which there is one at a time.
template<class T> struct RoomForOne {
    using value_type = T;
    explicit RoomForOne(std::span<std::byte> room) : room(room) {}
    template<class U> RoomForOne(const RoomForOne<U>& other) : room(other.room) {}
    // Each call gives out the start of the same room, so a second handler before the first is
    // freed would overwrite it. Queue keeps to this with `woken`.
    T* allocate(size_t count) {
        if (count * sizeof(T) > room.size()) throw std::bad_alloc();
        return reinterpret_cast<T*>(room.data());
    }
    void deallocate(T*, size_t) {}
    template<class U> bool operator==(const RoomForOne<U>& other) const { return room.data() == other.room.data(); }

    std::span<std::byte> room;
};

std::shared_ptr<WebSocket::Line> OpenLine(WebSocket::Opening opening) {
    const Url url = Url::Read(opening.url);
    return Transport::For(url).open(std::move(opening), url);
}

} // namespace

WebSocket::WebSocket(Opening opening) : line(OpenLine(std::move(opening))) { line->owner = this; }

// To whoever accepts it, it is there from the beginning.
WebSocket::WebSocket(std::shared_ptr<Line> accepted) : state(State::Open), line(std::move(accepted)) {
    line->owner = this;
}

// Once the state is Over, EndOwner has already let go of this socket. Before that, `owner` must be
// cleared here, or calls still on their way would reach a dead socket.
WebSocket::~WebSocket() {
    if (state == State::Over) return;
    line->owner = nullptr;
    line->GiveUp();
}

bool WebSocket::HasHeard() { return line->heard.exchange(false); }

void WebSocket::Send(std::span<const uint8_t> message) {
    // Relies on the order of the enumeration: Opening and Open come before Closing and Over.
    if (state <= State::Open) line->Send(message);
}

size_t WebSocket::Unsent() const { return line->Unsent(); }

void WebSocket::Close(uint16_t code, std::string text) {
    if (state >= State::Closing) return;
    if (state == State::Open) {
        line->Close({.code = code, .text = std::move(text)});
    } else {
        line->GiveUp();
    }
    state = State::Closing;
    // The timer holds the line and not the socket, which may be gone by then. If the link has
    // ended meanwhile, EndOwner finds no owner and does nothing; otherwise the state Closing makes
    // it call `closed`.
    io::After(farewell, [line = line] {
        line->GiveUp();
        line->EndOwner({});
    });
}

void WebSocket::Line::EndOwner(const End& end) {
    if (!owner) return;
    // Owner and state are settled before the callback, so a second end stays silent.
    WebSocket& socket = *std::exchange(owner, nullptr);
    const State before = std::exchange(socket.state, State::Over);
    if (end.orderly || before == State::Closing) {
        socket.closed(end.code, end.text);
    } else {
        socket.failed(end.text);
    }
}

void WebSocket::Line::TellOpened() {
    io::Hand([self = As<Line>()] {
        // Close may have been called while this waited; the state is then Closing and must not go
        // back to Open.
        if (!self->owner || self->owner->state != State::Opening) return;
        self->owner->state = State::Open;
        self->owner->opened();
    });
}

void WebSocket::Line::TellEnding() {
    io::Hand([self = As<Line>()] { io::After(farewell, [self] { self->GiveUp(); }); });
}

void WebSocket::Line::TellEnd(End end) {
    io::Hand([self = As<Line>(), end = std::move(end)] { self->EndOwner(end); });
}

void WebSocket::Line::TellReceived(std::span<const uint8_t> message) {
    {
        std::lock_guard lock(mutex);
        received.Add(message);
        // Only the first message of a batch hands over a call. If three come in before it runs,
        // the second and third return here, and that one call delivers all three.
        if (received.Count() > 1) return;
    }
    // A call that holds one pointer needs no memory of its own.
    handed = As<Line>();
    io::Hand([this] {
        // Must be moved out before DeliverReceived empties `received`, because from then on the
        // next message may set `handed` again. It also keeps the line alive during the callbacks.
        const auto self = std::move(handed);
        DeliverReceived();
    });
}

void WebSocket::Line::DeliverReceived() {
    {
        std::lock_guard lock(mutex);
        // `delivered` was left empty, so `received` starts anew. The callbacks then run without
        // the lock, which Send needs.
        std::swap(delivered, received);
    }
    // A callback may drop the socket; that clears `owner`, and the remaining messages are skipped.
    for (size_t i = 0; owner && i < delivered.Count(); ++i) {
        Objects::Guard(nullptr, "received", [&] { owner->received(delivered[i]); });
    }
    delivered.Clear();
}

template<class Add> void WebSocket::Line::Queue(const Add& add) {
    {
        std::lock_guard lock(mutex);
        add(outgoing);
        if (std::exchange(woken, true)) return;
    }
    const auto wakeUp = [self = As<Line>()] {
        {
            std::lock_guard lock(self->mutex);
            // Cleared before Write, so that whatever is added from now on posts a new wake-up. The
            // room is free again by then, since asio releases a handler's memory before it calls
            // the handler.
            self->woken = false;
        }
        self->Write();
    };
    boost::asio::post(io::Context(), boost::asio::bind_allocator(RoomForOne<std::byte>(wakeUpCall), wakeUp));
}

void WebSocket::Line::Send(std::span<const uint8_t> message) {
    Queue([&](Outgoing& outgoing) { outgoing.messages.Add(message); });
}

size_t WebSocket::Line::Unsent() {
    std::lock_guard lock(mutex);
    // Leaves out what TakeOutgoing has already given to the writer.
    return outgoing.messages.Bytes();
}

void WebSocket::Line::Close(End end) {
    Queue([&](Outgoing& outgoing) { outgoing.end = std::move(end); });
}

bool WebSocket::Line::TakeOutgoing(Outgoing& written) {
    written.messages.Clear();
    written.end.reset();
    std::lock_guard lock(mutex);
    std::swap(written, outgoing);
    return written.messages.Count() > 0 || written.end;
}

void Connection::GiveUp() {
    // Posted, so that the drop runs in a handler of the context and not inside the caller; the
    // captured pointer keeps the connection until then.
    boost::asio::post(io::Context(), [self = shared_from_this()] {
        self->dropped = true;
        self->Drop();
    });
}

} // namespace engine
