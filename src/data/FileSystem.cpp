/*
 * Reads, writes and deletes files and folders, and builds and takes apart paths. Most operations
 * on the disk run up to three times; what still fails is logged and passed to
 * s_delegateOnOperateFileFail with the path and the kind of operation. The helpers without a name
 * at the top hold this pattern, and the public functions wrap them. Expected failures come back as
 * false, zero or an empty result, but CopyFile and a bad range in WriteFile throw.
 */
#include "data/FileSystem.h"

#include "core/Engine.h"
#include "engine/base/Log.h"
#include "engine/platform/UserFiles.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <memory>

namespace varno::FileSystem {

namespace fs = std::filesystem;

namespace {

constexpr int allTries = 3;

// The position of a separator, or npos when there is none past the first character.
size_t LastInside(std::string_view text, char separator) {
    // A separator in first place doesn't count, so a name like ".cfg" is all name and has no
    // extension.
    size_t position = text.rfind(separator);
    return position == 0 ? text.npos : position;
}

// The error of the last of three tries; none as soon as one succeeds.
template<class Operation> std::error_code ThreeTries(Operation operation) {
    std::error_code error;
    for (int i = 0; i < allTries; ++i) {
        // What an earlier try left behind must not make a later success look like a failure.
        error.clear();
        operation(error);
        if (!error) break;
    }
    return error;
}

// Turns the outcome into the caller's return value: true without an error, otherwise false after
// the log and the delegate have been told.
bool Report(std::string_view what, const std::string& path, const std::error_code& error, eFileOperation operation) {
    if (!error) return true;
    Log::Error("{} {} Error! Exception = {}", what, path, error.message());
    s_delegateOnOperateFileFail(path, operation);
    return false;
}

// Closes the file on every way out. A unique_ptr doesn't call it for null, so a failed fopen needs
// no care.
struct Close {
    void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, Close>;

// A file that has become shorter while it was read is an error without a number.
std::error_code LastError() { return {errno != 0 ? errno : EIO, std::generic_category()}; }

// A single try. An empty result without an error means that the file has no content.
std::vector<uint8_t> Read(const std::string& path, std::error_code& error) {
    const uintmax_t length = fs::file_size(path, error);
    if (error) return {};
    std::vector<uint8_t> data(length);
    File file(std::fopen(path.c_str(), "rb"));
    if (file && std::fread(data.data(), 1, data.size(), file.get()) == data.size()) return data;
    error = LastError();
    return {};
}

bool Write(const std::string& path, std::span<const uint8_t> data, bool keepRest) {
    std::error_code error = ThreeTries([&](std::error_code& failed) {
        // "r+b" overwrites from the start and leaves what lies beyond: 3 bytes written to a file
        // of 10 keep its last 7. It can't create a file, hence "wb" for a new one, which otherwise
        // cuts the old content off.
        File file(std::fopen(path.c_str(), keepRest && IsFileExist(path) ? "r+b" : "wb"));
        bool written = file && std::fwrite(data.data(), 1, data.size(), file.get()) == data.size();
        // Flushed here because small writes may only reach the buffer; a full disk would otherwise
        // show up in fclose, whose result nobody looks at.
        if (!written || std::fflush(file.get()) != 0) failed = LastError();
    });
    // This also removes a file whose rest was to be kept. Should the deletion fail, it is reported
    // on its own, before the write.
    if (error) DeleteFile(path); // better none than half of one
    return Report("Write File", path, error, eFileOperation::E_WriteFile);
}

} // namespace

std::string s_ifsExtractPath = GetStreamingAssetsPath();
// Does nothing by default, so that it can be called unasked. An empty function in its place would
// throw at the first failure.
std::function<void(const std::string&, eFileOperation)> s_delegateOnOperateFileFail = [](const auto&, auto) {};

const std::string& GetIFSExtractPath() {
    // Only when somebody has emptied the path; the cache folder then stays in use.
    if (s_ifsExtractPath.empty()) s_ifsExtractPath = GetCachePath("Resources");
    return s_ifsExtractPath;
}

std::string PackedPath(std::string_view name) {
    std::string folder = GetIFSExtractPath();
    // Done on a copy; the shared path keeps its backslashes.
    std::ranges::replace(folder, '\\', '/');
    return CombinePath(folder, name);
}

std::string GetCachePath() { return UserFiles::Folder().string(); }
std::string GetCachePath(std::string_view fileName) { return CombinePath(GetCachePath(), fileName); }
std::string GetCachePathWithHeader(std::string_view fileName) { return "file://" + GetCachePath(fileName); }

// The build puts the packed data beside the programs, in a folder above their own.
std::string GetStreamingAssetsPath() {
    std::error_code error;
    // On Linux this link leads to the running program. From /opt/game/bin/app the search goes up
    // through /opt/game/bin to /opt/game, if "packed" lies there. It ends at the root at the
    // latest, and the path returned then need not exist.
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    while (folder.has_relative_path() && !fs::is_directory(folder / "packed", error)) folder = folder.parent_path();
    return (folder / "packed").string();
}

std::string GetStreamingAssetsPathWithHeader(std::string_view fileName) {
    return CombinePath(GetStreamingAssetsPath(), fileName);
}

// Puts one slash between the two: "a/" and "/b" give "a/b". With an empty first part the second
// loses its leading slash and so becomes relative.
std::string CombinePath(std::string_view first, std::string_view second) {
    std::string path(first);
    if (!path.empty() && path.back() != '/') path += '/';
    if (second.starts_with('/')) second.remove_prefix(1);
    return path.append(second);
}

std::string CombinePaths(std::span<const std::string_view> values) {
    if (values.empty()) return "";
    // A single value gets a slash at its end, "a" becoming "a/", whereas several are joined
    // without one.
    if (values.size() == 1) return CombinePath(values[0], "");
    std::string path(values[0]);
    for (std::string_view value : values.subspan(1)) path = CombinePath(path, value);
    return path;
}

std::string_view GetFullName(std::string_view path) {
    size_t slash = LastInside(path, '/');
    return slash == path.npos ? path : path.substr(slash + 1);
}

// Without a dot the position is npos, and substr then keeps the whole name.
std::string_view EraseExtension(std::string_view name) { return name.substr(0, LastInside(name, '.')); }

std::string_view GetExtension(std::string_view name) {
    size_t dot = LastInside(name, '.');
    // The dot belongs to the result: "a.b.txt" gives ".txt". A name that ends in a dot has no
    // extension.
    return dot == name.npos || dot + 1 == name.size() ? "" : name.substr(dot);
}

std::string GetFullDirectory(std::string_view path) { return fs::path(path).parent_path().string(); }

std::string LowerCase(std::string_view path) {
    std::string lower(path);
    for (char& letter : lower) letter = LowerCase(letter);
    return lower;
}

// The error is swallowed: a path that can't be examined counts as missing, and so does a folder.
bool IsFileExist(const std::string& filePath) {
    std::error_code error;
    return fs::is_regular_file(filePath, error);
}

bool IsDirectoryExist(const std::string& directory) {
    std::error_code error;
    return fs::is_directory(directory, error);
}

bool CreateDirectory(const std::string& directory) {
    if (IsDirectoryExist(directory)) return true;
    // Creates missing parents as well.
    std::error_code error = ThreeTries([&](std::error_code& failed) { fs::create_directories(directory, failed); });
    return Report("Create Directory", directory, error, eFileOperation::E_CreateDirectory);
}

bool DeleteDirectory(const std::string& directory) {
    // What isn't there counts as deleted, so callers needn't ask first.
    if (!IsDirectoryExist(directory)) return true;
    std::error_code error = ThreeTries([&](std::error_code& failed) { fs::remove_all(directory, failed); });
    return Report("Delete Directory", directory, error, eFileOperation::E_DeleteDirectory);
}

bool DeleteFile(const std::string& filePath) {
    if (!IsFileExist(filePath)) return true;
    std::error_code error = ThreeTries([&](std::error_code& failed) { fs::remove(filePath, failed); });
    return Report("Delete File", filePath, error, eFileOperation::E_DeleteFile);
}

// Zero for a missing file, an empty one and a failure alike. A failure is only logged; the
// delegate doesn't hear of it.
int32_t GetFileLength(const std::string& filePath) {
    if (!IsFileExist(filePath)) return 0;
    uintmax_t length = 0;
    std::error_code error = ThreeTries([&](std::error_code& failed) { length = fs::file_size(filePath, failed); });
    if (error) Log::Error("Get FileLength of {} Error! Exception = {}", filePath, error.message());
    return error ? 0 : static_cast<int32_t>(length);
}

std::optional<std::vector<uint8_t>> ReadFile(const std::string& filePath) {
    // A missing file is no failure: nothing is logged or reported.
    if (!IsFileExist(filePath)) return {};
    for (int i = 0; i < allTries; ++i) {
        std::error_code error;
        std::vector<uint8_t> data = Read(filePath, error);
        // Only content ends the tries. An empty file goes through all three without a log entry,
        // then reaches the delegate and yields nothing.
        if (!data.empty()) return data;
        if (error) Log::Error("Read File {} Error! Exception = {}", filePath, error.message());
    }
    s_delegateOnOperateFileFail(filePath, eFileOperation::E_ReadFile);
    return {};
}

bool WriteFile(const std::string& filePath, std::span<const uint8_t> data) { return Write(filePath, data, false); }

bool WriteFile(const std::string& filePath, std::span<const uint8_t> data, size_t offset, size_t length) {
    // Subtracted rather than added, because offset + length could overflow. With 10 bytes and
    // offset 4, a length of 7 exceeds the 6 left and throws.
    if (offset > data.size() || length > data.size() - offset) ThrowBadIndex(offset + length, data.size());
    // The offset counts within the data, not the file: the chosen part lands at the file's
    // beginning, and the rest of the file stays.
    return Write(filePath, data.subspan(offset, length), true);
}

void CopyFile(const std::string& srcFile, const std::string& dstFile) {
    // Without an error code this overload throws fs::filesystem_error, and there is only one try.
    fs::copy_file(srcFile, dstFile, fs::copy_options::overwrite_existing);
}

// Empties the folder but keeps it. The first entry that can't be removed ends the work, with those
// before it already gone; a folder that can't be opened gives false too.
bool ClearDirectory(const std::string& fullPath) {
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(fullPath, error)) {
        fs::remove_all(entry.path(), error);
        if (error) return false;
    }
    return !error;
}

bool ClearDirectory(const std::string& fullPath, std::span<const std::string> fileExtensionFilter,
                    std::span<const std::string> folderFilter) {
    std::error_code error;
    std::vector<std::string> files, folders;
    for (const auto& entry : fs::directory_iterator(fullPath, error)) {
        std::string path = entry.path().string();
        bool isFolder = entry.is_directory();
        // The text may stand anywhere in the full path, not just at its end.
        auto holds = [&](const std::string& text) { return path.find(text) != path.npos; };
        if (std::ranges::any_of(isFolder ? folderFilter : fileExtensionFilter, holds)) {
            (isFolder ? folders : files).push_back(path);
        }
    }
    // Deleted only after the walk, so that the folder doesn't change under the iterator.
    for (const std::string& file : files) DeleteFile(file);
    for (const std::string& folder : folders) DeleteDirectory(folder);
    // Tells only whether the folder could be opened. Failed deletions reach the log and the
    // delegate, not this result.
    return !error;
}

} // namespace varno::FileSystem
