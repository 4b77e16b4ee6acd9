#pragma once

// The world in which a script plays, for as long as this lives: all that differs from machine to machine and from day
// to day is fixed, and nothing of the player's own is read or written. It must be there before the game is.

#include <filesystem>

namespace varno {

class Rehearsal {
public:
    Rehearsal();
    ~Rehearsal();
    Rehearsal(const Rehearsal&) = delete;
    Rehearsal& operator=(const Rehearsal&) = delete;

    // False when there is no place for a user folder.
    bool Ready() const { return !folder.empty(); }

    // Moves the calendar on, for game and server alike.
    static void Skip(double hours);

private:
    std::filesystem::path folder;
};

} // namespace varno
