/*
 * Checks the two encodings of JovCrypt: bytes changed in place by factors that come from the
 * scene's id, and short texts turned into Base64. The factors are static state that SetSceneUUID
 * replaces and later calls use, so the tests set the scene they need.
 */
#include "protocol/JovCrypt.h"

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <numeric>
#include <vector>

#include "support/Hex.h"

using namespace varno;

namespace {

std::string Encoded(const char* hex) {
    std::string bytes = FromHex(hex);
    JovCrypt::Encode({reinterpret_cast<uint8_t*>(bytes.data()), bytes.size()});
    return ToHex(bytes);
}

TEST(JovCrypt, FactorsComeFromTheScene) {
    // Holds only as long as nothing in this process has set a scene, so this check has to run
    // before the other tests here.
    EXPECT_EQ(Encoded("00 01 80 FF"), "00 01 80 FF") << "before the first battle";
    const struct {
        const char* scene;
        const char* bytes;
    } cases[] = {
        {"1000", "FD BD DD 02"}, // factor 247, turned by 6
        {"-1000", "FD BD DD 02"},
        {"4294968296", "FD BD DD 02"},  // the same lower half
        {"14", "0E 0F 8E F1"},          // not turned at all
        {"-2147483648", "EE EA EC 11"}, // the one number without a counterpart
        {"9223372036854775807", "02 00 03 FD"},
    };
    for (const auto& test : cases) {
        JovCrypt::SetSceneUUID(test.scene);
        EXPECT_EQ(Encoded("00 01 80 FF"), test.bytes) << test.scene;

        // Takes all 256 values, as two that were encoded alike could not both come back.
        std::vector<uint8_t> every(256), bytes(256);
        std::iota(every.begin(), every.end(), 0);
        bytes = every;
        JovCrypt::Encode(bytes);
        JovCrypt::Decode(bytes);
        EXPECT_EQ(bytes, every) << test.scene;
    }
}

TEST(JovCrypt, ABadIdChangesNothing) {
    JovCrypt::SetSceneUUID("1000");
    std::string before = Encoded("00 01 80 FF");
    // Empty, no number, a number with a tail, a leading space, and one more than 64 signed bits
    // hold. The old factors must survive each.
    for (const char* id : {"", "scene", "12x", " 12", "9223372036854775808"}) {
        engine::LogCapture log;
        JovCrypt::SetSceneUUID(id);
        EXPECT_EQ(Encoded("00 01 80 FF"), before) << id;
        EXPECT_EQ(log.Count(engine::Log::Level::Error), 1u) << id;
    }
}

TEST(JovCrypt, TextsThereAndBack) {
    const struct {
        const char* text;
        const char* encoded;
    } cases[] = {
        {"", ""},
        {"a", "Ow=="},
        {"né", "NJnz"},
        {"aZZZ", "OwAAAA=="}, // ends in bytes that are 0, like the padding
        {"Titan", "DjMuOzQ="},
    };
    JovCrypt::SetSceneUUID("1000");
    for (const auto& test : cases) {
        EXPECT_EQ(JovCrypt::EncodeString(test.text), test.encoded);
        EXPECT_EQ(JovCrypt::DecodeString(test.encoded), test.text);
    }
    // Padding that is missing, misplaced, alone or followed by more, and blanks. These give
    // nullopt, while the empty text is valid and gives an empty one.
    for (const char* broken : {"Ow", "O", "O!==", "====", "Ow==Ow==", "    "}) {
        EXPECT_EQ(JovCrypt::DecodeString(broken), std::nullopt) << broken;
    }
}

} // namespace
