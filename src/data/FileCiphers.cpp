// The digests and ciphers of FileSystem.
#include "core/system/Deployment.h"
#include "data/FileSystem.h"

#include <fmt/core.h>
#include <openssl/evp.h>

#include <array>
#include <bit>
#include <memory>

namespace varno::FileSystem {

namespace {

constexpr std::array<uint8_t, 16> sFactorList = {0x5b, 0xc4, 0x1e, 0x97, 0x62, 0xd9, 0x3a, 0x8f,
                                                 0x74, 0x0d, 0xb1, 0xe6, 0x29, 0xfa, 0x53, 0xac};
constexpr uint8_t sFactor = 0xa7;
constexpr int sRFactor = 3;

// The length of the key in bytes picks the AES variant, always in CBC mode. Null for other
// lengths, which RunCipher turns into an empty result.
const EVP_CIPHER* CipherFor(size_t keyLength) {
    switch (keyLength) {
    case 16:
        return EVP_aes_128_cbc();
    case 24:
        return EVP_aes_192_cbc();
    case 32:
        return EVP_aes_256_cbc();
    default:
        return nullptr;
    }
}

// Both directions in one, as OpenSSL's EVP_Cipher calls take the direction as a flag. Nothing
// comes back for a key or vector of the wrong length, for empty input, or when OpenSSL fails.
std::optional<std::vector<uint8_t>> RunCipher(bool encrypt, std::span<const uint8_t> bytes, std::string_view key,
                                              std::string_view iv) {
    const EVP_CIPHER* cipher = CipherFor(key.size());
    if (!cipher || iv.size() != 16 || bytes.empty()) return {};
    const auto* keyBytes = reinterpret_cast<const uint8_t*>(key.data());
    const auto* ivBytes = reinterpret_cast<const uint8_t*>(iv.data());
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Room for one more block, since padding always adds 1 to 16 bytes when encrypting: 20 bytes
    // become 32, and 32 become 48.
    std::vector<uint8_t> result(bytes.size() + 16);
    int length = 0, rest = 0;
    // The last step writes the padding or, when decrypting, checks and drops it. A wrong key or
    // damaged data usually fails there, but not surely.
    if (!EVP_CipherInit_ex(context.get(), cipher, nullptr, keyBytes, ivBytes, encrypt) ||
        !EVP_CipherUpdate(context.get(), result.data(), &length, bytes.data(), static_cast<int>(bytes.size())) ||
        !EVP_CipherFinal_ex(context.get(), result.data() + length, &rest)) {
        return {};
    }
    // Cut down to what was really written.
    result.resize(static_cast<size_t>(length + rest));
    return result;
}

// Must be 16 bytes long, or the overloads without a vector return nothing.
const std::string& DefaultVector() { return Deployment::Get("bundleVector"); }

} // namespace

std::string GetMD5(std::span<const uint8_t> data) {
    std::array<uint8_t, 16> digest{};
    EVP_Digest(data.data(), data.size(), digest.data(), nullptr, EVP_md5(), nullptr);
    std::string text;
    // Two capital hex digits a byte, so the text has 32 characters. Comparisons with digests from
    // elsewhere must mind the case.
    for (uint8_t byte : digest) text += fmt::format("{:02X}", byte);
    return text;
}

std::string GetMD5(std::string_view str) {
    return GetMD5(std::span(reinterpret_cast<const uint8_t*>(str.data()), str.size()));
}

// Empty text when ReadFile gives nothing, which includes a file without content.
std::string GetFileMd5(const std::string& filePath) {
    const std::optional<std::vector<uint8_t>> data = ReadFile(filePath);
    return data ? GetMD5(*data) : "";
}

std::optional<std::vector<uint8_t>> AESEncrypt(std::span<const uint8_t> rawBytes, std::string_view key,
                                               std::string_view iv) {
    return RunCipher(true, rawBytes, key, iv);
}

std::optional<std::vector<uint8_t>> AESEncrypt(std::span<const uint8_t> rawBytes, std::string_view key) {
    return AESEncrypt(rawBytes, key, DefaultVector());
}

std::optional<std::vector<uint8_t>> AESDecrypt(std::span<const uint8_t> rawBytes, std::string_view key,
                                               std::string_view iv) {
    return RunCipher(false, rawBytes, key, iv);
}

std::optional<std::vector<uint8_t>> AESDecrypt(std::span<const uint8_t> rawBytes, std::string_view key) {
    return AESDecrypt(rawBytes, key, DefaultVector());
}

// Turns the bits left by three, then flips some: 0x01 becomes 0x08, then 0xaf. Decode must undo
// these steps in the opposite order.
uint8_t Encode(uint8_t byte) { return std::rotl(byte, sRFactor) ^ sFactor; }

// The cast is needed because the xor yields an int, and std::rotr takes only unsigned types.
uint8_t Decode(uint8_t byte) { return std::rotr(static_cast<uint8_t>(byte ^ sFactor), sRFactor); }

// Works in place, and a second run restores the data. The factors count from the start of the
// span, so data handled in pieces must be split at multiples of 16 to give the same result.
void EasyCrypt(std::span<uint8_t> data) {
    for (size_t i = 0; i < data.size(); ++i) data[i] ^= sFactorList[i % sFactorList.size()];
}

} // namespace varno::FileSystem
