#include "engine/platform/UserFiles.h"

#include "engine/base/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <sstream>

namespace engine {

namespace fs = std::filesystem;

namespace {

fs::path DefaultUserFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return fs::path(data) / "varno";
    if (const char* home = std::getenv("HOME"); home && *home) return fs::path(home) / ".local/share/varno";
    std::error_code missing;
    const fs::path temporary = fs::temp_directory_path(missing);
    return (missing ? "/tmp" : temporary) / "varno";
}

fs::path& TheFolder() {
    static auto* folder = new fs::path(DefaultUserFolder());
    return *folder;
}

// Otherwise a phone that loses its power may find the new name with nothing in it.
bool BringToDisk(const fs::path& file) {
    const int opened = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (opened < 0) return false;
    const bool done = fsync(opened) == 0;
    close(opened);
    return done;
}

bool Replace(const fs::path& file, std::string_view text) {
    const fs::path fresh = file.string() + ".new";
    std::error_code error;
    fs::create_directories(file.parent_path(), error);

    std::ofstream out(fresh, std::ios::binary);
    fs::permissions(fresh, fs::perms::owner_read | fs::perms::owner_write, error);
    out << text;
    out.close();
    const bool written = out && BringToDisk(fresh);
    if (written) fs::rename(fresh, file, error);
    if (written && !error) return true;
    fs::remove(fresh, error);
    return false;
}

} // namespace

std::optional<std::string> UserFiles::Read(std::string_view name) {
    std::ifstream file(Folder() / name, std::ios::binary);
    if (!file) return {};
    std::ostringstream text;
    text << file.rdbuf();
    return std::move(text).str();
}

bool UserFiles::Write(std::string_view name, std::string_view text) {
    const fs::path file = Folder() / name;
    if (Replace(file, text)) return true;
    Log::Warning("'{}' can't be written", file.string());
    return false;
}

std::future<bool> UserFiles::WriteBeside(std::string_view name, std::string text) {
    return std::async([file = Folder() / name, text = std::move(text)] { return Replace(file, text); });
}

void UserFiles::PutAside(std::string_view name) {
    const fs::path file = Folder() / name;
    const fs::path aside = file.string() + ".damaged";
    std::error_code error;
    fs::rename(file, aside, error);
    Log::Warning("'{}' is damaged and was put aside as '{}'", file.string(), aside.filename().string());
}

const fs::path& UserFiles::Folder() { return TheFolder(); }
void UserFiles::SetFolder(fs::path folder) { TheFolder() = std::move(folder); }

} // namespace engine
