#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The files that the game reads and writes, and their paths. '/' is the only separator these operations know.
namespace varno::FileSystem {

// ---- Folders

// Where all packed data is: the static data, the texts, the assets.
extern std::string s_ifsExtractPath;
const std::string& GetIFSExtractPath();
// The path of a packed file, whatever separators the folder was given with.
std::string PackedPath(std::string_view name);

// What the game may write.
std::string GetCachePath();
std::string GetCachePath(std::string_view fileName);
std::string GetCachePathWithHeader(std::string_view fileName);

// What came with the game.
std::string GetStreamingAssetsPath();
std::string GetStreamingAssetsPathWithHeader(std::string_view fileName);

// ---- Paths

// "a" and "b" give "a/b", whichever of them brings the separator.
std::string CombinePath(std::string_view first, std::string_view second);
std::string CombinePaths(std::span<const std::string_view> values);

// What follows the last '/'.
std::string_view GetFullName(std::string_view path);

// The path up to its last dot, wherever that stands: "dir.old/file" gives "dir".
std::string_view EraseExtension(std::string_view name);

// From the last dot on: ".flat".
std::string_view GetExtension(std::string_view name);
std::string GetFullDirectory(std::string_view path);

// ---- Files and folders
//
// Each of these tries three times before it gives up, writes an error to the log and tells
// s_delegateOnOperateFileFail.

enum class eFileOperation { E_ReadFile, E_WriteFile, E_DeleteFile, E_CreateDirectory, E_DeleteDirectory };
extern std::function<void(const std::string& fullPath, eFileOperation)> s_delegateOnOperateFileFail;

bool IsFileExist(const std::string& filePath);
bool IsDirectoryExist(const std::string& directory);
bool CreateDirectory(const std::string& directory);
bool DeleteDirectory(const std::string& directory);
int32_t GetFileLength(const std::string& filePath);
// None for a missing file, and for an empty one.
std::optional<std::vector<uint8_t>> ReadFile(const std::string& filePath);
bool WriteFile(const std::string& filePath, std::span<const uint8_t> data);
// Writes a part of the data over the beginning of the file and leaves the rest of the file as it is.
bool WriteFile(const std::string& filePath, std::span<const uint8_t> data, size_t offset, size_t length);
bool DeleteFile(const std::string& filePath);

// A failure is an exception.
void CopyFile(const std::string& srcFile, const std::string& dstFile);

// Deletes what is in a folder, or only the files and folders whose path holds one of the given texts. Stops at the
// first that stays.
bool ClearDirectory(const std::string& fullPath);
bool ClearDirectory(const std::string& fullPath, std::span<const std::string> fileExtensionFilter,
                    std::span<const std::string> folderFilter);

// Masks the bytes of a static-data file, or takes the mask off again. It keeps the files from being edited by accident
// and is no protection.
void EasyCrypt(std::span<uint8_t> data);

} // namespace varno::FileSystem
