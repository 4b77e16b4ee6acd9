#pragma once

// What the network brings is moved by a thread of its own and handed to the game once a frame, before the physics
// steps. Http.h and WebSocket.h are how the game uses it.

namespace engine {

class Network {
public:
    // Called by the loop.
    static void Deliver();

    // Waits until all that this process has written to itself has arrived, and nothing is on its way any more; the
    // next frame delivers it. A test that has both ends of a link calls this before each frame, and so owns time over
    // real sockets too. Addresses must be numbers, since nobody knows how long a name takes to be looked up.
    static void Settle();
};

} // namespace engine
