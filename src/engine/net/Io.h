#pragma once

// The thread that moves the bytes, and the ways there and back. For the few files that work with sockets themselves.
//
// What lives on the main thread is never touched from the other one, not even to see whether it is still there. A
// connection therefore has two halves: one that the game owns, and one that both threads share and that knows its
// owner. The owner clears that pointer when it goes.

#include <boost/asio/io_context.hpp>

#include <exception>
#include <functional>

namespace engine::io {

// Its handlers run on the thread, which begins when this is first asked for.
boost::asio::io_context& Context();

// From the thread: the call is made on the main thread, in the next frame.
void Hand(std::function<void()> call);

// From the main thread: the call comes after so many seconds of the loop, whatever its time scale.
void After(double seconds, std::function<void()> call);

// For what has ended a piece of work on the thread, if anything. Only the network's own errors are no fault.
void Caught(std::exception_ptr thrown);

} // namespace engine::io
