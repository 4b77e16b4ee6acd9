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

// Only letters from A to Z change.
inline char LowerCase(char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter; }
std::string LowerCase(std::string_view path);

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
// None for a missing file and for an empty one; neither is written to the log.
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

// ---- Digests and ciphers

// MD5, as 32 hexadecimal digits in capitals.
std::string GetMD5(std::span<const uint8_t> data);
std::string GetMD5(std::string_view str);
// Empty when there is no such file, or nothing in it.
std::string GetFileMd5(const std::string& filePath);

// AES in CBC mode; a key of 16 characters makes it AES-128. None when there are no bytes, when key or vector have a
// length that cannot be, and when the bytes were not encrypted with them. Without a vector, the one of the asset
// bundles is used.
std::optional<std::vector<uint8_t>> AESEncrypt(std::span<const uint8_t> rawBytes, std::string_view key,
                                               std::string_view iv);
std::optional<std::vector<uint8_t>> AESEncrypt(std::span<const uint8_t> rawBytes, std::string_view key);
std::optional<std::vector<uint8_t>> AESDecrypt(std::span<const uint8_t> rawBytes, std::string_view key,
                                               std::string_view iv);
std::optional<std::vector<uint8_t>> AESDecrypt(std::span<const uint8_t> rawBytes, std::string_view key);

// The two below keep files from being edited by accident and are no protection.

// Scrambles a byte of the asset manifest, and brings it back.
uint8_t Encode(uint8_t byte);
uint8_t Decode(uint8_t byte);

// Masks the bytes of a static-data file, or takes the mask off again.
void EasyCrypt(std::span<uint8_t> data);

} // namespace varno::FileSystem
