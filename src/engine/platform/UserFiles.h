#pragma once

// What the game keeps on the player's device: a few small files in a folder of its own, readable by nobody else.

#include <filesystem>
#include <future>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class UserFiles {
public:
    // The whole file; none when there is no such file.
    static std::optional<std::string> Read(std::string_view name);
    // Whole or not at all: whatever happens meanwhile, the old file or the new one is there. False, and a log line,
    // when it can't be written.
    static bool Write(std::string_view name, std::string_view text);
    // The same beside the frames. Nothing is logged, and the answer must have come before that file is written again.
    static std::future<bool> WriteBeside(std::string_view name, std::string text);
    // Keeps a damaged file out of the way, for whoever wants to look into it.
    static void PutAside(std::string_view name);

    // Unless told otherwise, below the user's data folder. Set it before anything is read.
    static const std::filesystem::path& Folder();
    static void SetFolder(std::filesystem::path folder);
};

} // namespace engine
