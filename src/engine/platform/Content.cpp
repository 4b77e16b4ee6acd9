/*
 * Answers requests for content by name: a text given to SetText comes first, then the current
 * source is asked. Both live in one object made at first use, so the default folder is looked for
 * even when SetFolder is the first call.
 */
#include "engine/platform/Content.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

namespace engine {

namespace fs = std::filesystem;

namespace {

// Climbs from /a/b over /a to the root, which is its own parent and so ends the loop.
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
    // The link names the program, not its folder, so the first try finds nothing and the search
    // goes on one step up. If all fails, the relative path remains.
    return FindAbove(fs::read_symlink("/proc/self/exe", error)).value_or("content");
}

std::optional<std::string> ReadFile(const fs::path& folder, const fs::path& name) {
    // Compares whole parts of the path: a/../b is turned down, a..b is not.
    if (name.is_absolute() || std::ranges::find(name, fs::path("..")) != name.end()) return {};
    const fs::path file = folder / name;
    std::error_code error;
    if (!fs::is_regular_file(file, error)) return {};
    std::ostringstream text;
    text << std::ifstream(file, std::ios::binary).rdbuf();
    return std::move(text).str();
}

Content::Source FromFolder(fs::path folder) {
    return [folder = std::move(folder)](std::string_view name) { return ReadFile(folder, name); };
}

struct Sources {
    Content::Source source = FromFolder(DefaultFolder());
    // The transparent std::less<> lets ReadText search by string_view without making a string.
    std::map<std::string, std::string, std::less<>> texts;
};
Sources& TheContent() {
    static auto* state = new Sources;
    return *state;
}

} // namespace

std::optional<std::string> Content::ReadText(std::string_view name) {
    const Sources& content = TheContent();
    if (auto set = content.texts.find(name); set != content.texts.end()) return set->second;
    return content.source(name);
}

void Content::SetSource(Source source) { TheContent().source = std::move(source); }

void Content::SetFolder(fs::path folder) { SetSource(FromFolder(std::move(folder))); }

void Content::SetText(std::string name, std::string text) { TheContent().texts[std::move(name)] = std::move(text); }

} // namespace engine
