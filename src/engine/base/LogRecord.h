#pragma once

// Keeps the log's lines for a script that will ask for them. They are printed all the same.

#include <functional>
#include <string_view>

namespace engine {

class LogRecord {
public:
    // Nothing is kept before.
    static void Start();
    // Called by the log, on any thread.
    static void Add(std::string_view line);
    // Forgets the first line that fits, with all before it. False when none does.
    static bool TakeUpTo(const std::function<bool(std::string_view line)>& fits);
    static void ForgetLines();
    // From now on a line that contains this is a fault. So every script and test watches over the credentials.
    static void Forbid(std::string_view secret);
};

} // namespace engine
