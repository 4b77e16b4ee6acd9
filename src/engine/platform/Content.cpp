#include "engine/platform/Content.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

namespace engine {

namespace fs = std::filesystem;

namespace {

std::optional<fs::path> FindAbove(fs::path folder) {
    std::error_code error;
    while (true) {
        if (fs::is_directory(folder / "content", error)) return folder / "content";
        if (folder == folder.parent_path()) return {};
        folder = folder.parent_path();
    }
}

fs::path DefaultFolder() {
    std::error_code error;
    if (auto found = FindAbove(fs::current_path(error))) return *found;
    return FindAbove(fs::read_symlink("/proc/self/exe", error)).value_or("content");
}

struct State {
    fs::path folder = DefaultFolder();
    std::map<std::string, std::string, std::less<>> texts;
};
State& TheContent() {
    static auto* state = new State;
    return *state;
}

} // namespace

std::optional<std::string> Content::ReadText(std::string_view name) {
    const State& content = TheContent();
    if (auto set = content.texts.find(name); set != content.texts.end()) return set->second;

    const fs::path path(name);
    if (path.is_absolute() || std::ranges::find(path, fs::path("..")) != path.end()) return {};
    const fs::path file = content.folder / path;
    std::error_code error;
    if (!fs::is_regular_file(file, error)) return {};
    std::ostringstream text;
    text << std::ifstream(file, std::ios::binary).rdbuf();
    return std::move(text).str();
}

void Content::SetFolder(fs::path folder) { TheContent().folder = std::move(folder); }

void Content::SetText(std::string name, std::string text) { TheContent().texts[std::move(name)] = std::move(text); }

} // namespace engine
