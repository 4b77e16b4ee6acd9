#pragma once

// Several programs play one game together: a script starts others, each with a script of its own, which join its
// server. They keep in step by frames and not by the clock, one after the other, so the same scripts give the same game
// however busy the machine is. The pipe between two of them is the standard input of the one that was started.

#include "engine/play/Script.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/local/stream_protocol.hpp>

#include <list>
#include <optional>
#include <string>

namespace varno {

class Pipe {
public:
    Pipe(int descriptor);
    void Say(const std::string& words);
    // Nothing once the other program has ended.
    std::optional<std::string> Hear();

private:
    boost::asio::io_context context;
    boost::asio::local::stream_protocol::socket socket;
    std::string heard;
};

class Companions {
public:
    Companions() = default;
    ~Companions();
    Companions(const Companions&) = delete;
    Companions& operator=(const Companions&) = delete;

    // The first one plays on phone 2, the next on phone 3.
    void Start(const std::string& script, bool headless);
    // Throws when the script of one has failed.
    void PlayAlong(double seconds);
    bool AreThere() const { return !all.empty(); }
    // Whether each of them is shown the same of everybody in the match as this player; see Everybody.h.
    engine::Script::Finding SeeTheSame();

private:
    struct Companion {
        std::string script;
        int process;
        Pipe pipe;
    };
    void SeeOut(std::list<Companion>::iterator companion);

    std::list<Companion> all;
    int32_t phones = 1;
};

// The program that started this one.
class Leader {
public:
    // Until it has played so many seconds more. Answers what it asks meanwhile. Throws when it has ended.
    void Follow(double seconds);

private:
    Pipe pipe{0};
    double ahead = 0;
};

} // namespace varno
