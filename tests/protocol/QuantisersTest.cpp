/*
 * Fixes the exact words into which positions, offsets, velocities, directions and rotations are
 * packed, and how near the unpacked values come to the originals. The later tests take the tools
 * below them: bit fields that are written and read one after another at a moving offset, a word
 * split into parts that its copies share, and the ZigZag code for pairs of shorts.
 */
#include "protocol/Quantisers.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <random>

using namespace varno;

namespace {

constexpr float nan = std::numeric_limits<float>::quiet_NaN();

// Compares the length of the difference, so the error is shared by all three axes. A NaN in the
// value fails too, since it is not less than or equal to anything.
void ExpectNear(Vec3 value, Vec3 expected, float error) {
    EXPECT_LE(glm::length(value - expected), error) << value.x << " " << value.y << " " << value.z;
}

TEST(Quantisers, Positions) {
    // Hundredths, rounded and held within their range. In the first word, from the top: 03 is the
    // number beside it, 0238 is y (568), 003DC is z (988) and 0007B is x (123). With 16 bits y
    // ends at 655.35, with 20 bits x and z end at 10485.75.
    const struct {
        Vec3 position;
        int32_t data;
        uint64_t word;
        Vec3 back;
    } cases[] = {
        {{1.234f, 5.678f, 9.876f}, 3, 0x030238003DC0007B, {1.23f, 5.68f, 9.88f}},
        {{-5, 700, 20000}, 255, 0xFFFFFFFFFFF00000, {0, 655.35f, 10485.75f}},
        {{0.005f, 0.004999f, 0}, 0, 1, {0.01f, 0, 0}},
        {{nan, nan, nan}, 0, 0, {0, 0, 0}},
    };
    compressed_64bit_postion quantiser;
    for (const auto& test : cases) {
        EXPECT_EQ(static_cast<uint64_t>(quantiser.VectorToI64(test.position, test.data)), test.word);
        ExpectNear(quantiser.FromI64ToVector(static_cast<int64_t>(test.word)), test.back, 1e-6f);
        EXPECT_EQ(quantiser.integer_data, test.data);
    }
}

TEST(Quantisers, Offsets) {
    compressed_32bit_delta_postion quantiser;
    // From the top, 2 bits for the number, then 100 for y, 200 for z and 50 for x in 10 bits each.
    // The largest code, 1023, is why 20 comes back as 10.23 below.
    EXPECT_EQ(static_cast<uint32_t>(quantiser.VectorToI32({0.5f, 1, 2}, 2)), 0x86432032);
    ExpectNear(quantiser.FromI32ToVector(static_cast<int32_t>(0x86432032)), {0.5f, 1, 2}, 1e-6f);
    EXPECT_EQ(quantiser.integer_data, 2);
    // Only one side of the reference point can be told.
    ExpectNear(quantiser.FromI32ToVector(quantiser.VectorToI32({-1, -0.1f, 20}, 0)), {0, 0, 10.23f}, 1e-6f);
}

TEST(Quantisers, VelocitiesAndDirections) {
    // The speed is held as the root of its share of 80, and y only as a sign in the lowest bit.
    // For (3, 0, 4) the root of 5 / 80 is 0.25, so code 512 of 2047; x is 0.6, code 818 of 1023,
    // and z is 0.8, code 921. On the way back y follows from the length of 1.
    const struct {
        Vec3 velocity;
        uint32_t word;
        Vec3 back;
    } cases[] = {
        {{0, 0, 0}, 0x80200000, {0, 0, 0}},
        {{nan, 0, 0}, 0x80200000, {0, 0, 0}},
        // No code stands for 0 exactly, so what moves along an axis leaves it a little.
        {{0, -80, 0}, 0x80200FFF, {0.0782f, -79.9999f, 0.0782f}},
        {{3, 0, 4}, 0xE6732400, {2.9990f, 0, 4.0068f}},
        {{0, 0, 200}, 0xFFE00FFE, {0.0782f, 0, 80}},
    };
    compressed_linear_velocity velocity;
    for (const auto& test : cases) {
        EXPECT_EQ(static_cast<uint32_t>(velocity.VectorToI32(test.velocity)), test.word);
        ExpectNear(velocity.FromI32ToVector(static_cast<int32_t>(test.word)), test.back, 1e-3f);
    }

    compressed_normlize_vector direction;
    // Here all three parts are stored, two with 11 bits and y with 10. The middle codes 1024 of
    // 2047 and 512 of 1023 lie just above 0, so a zero vector does not come back as zero.
    EXPECT_EQ(static_cast<uint32_t>(direction.VectorToI32({0, 0, 0})), 0x80200400);
    ExpectNear(direction.FromI32ToVector(static_cast<int32_t>(0x80200400)), {0.00049f, 0.00098f, 0.00049f}, 1e-5f);
    ExpectNear(direction.FromI32ToVector(direction.VectorToI32({-3, 0, 4})), {-0.6f, 0, 0.8f}, 2e-3f);
}

TEST(Quantisers, Rotations) {
    const float half = std::sqrt(0.5f);
    // The largest part is left out and named by the lowest two bits; the others take 10 bits each,
    // from minus to plus the root of one half. If the part left out is negative, all signs are
    // turned, so -1 is packed like 1.
    const struct {
        Quat rotation; // w first
        uint32_t word;
        Quat back;
    } cases[] = {
        {{1, 0, 0, 0}, 0x80200803, {1, 0, 0, 0}},
        {{-1, 0, 0, 0}, 0x80200803, {1, 0, 0, 0}},
        {{0.5f, 0.5f, 0.5f, 0.5f}, 0xDA769DA4, {0.5f, 0.5f, 0.5f, 0.5f}},
        {{half, half, 0, 0}, 0xFFE00800, {half, half, 0, 0}},
        {{half, 0, -half, 0}, 0x00200801, {-half, 0, half, 0}},
        {{nan, nan, nan, nan}, 0, {1, 0, 0, 0}},
    };
    compressed_quaternion quantiser;
    for (const auto& test : cases) {
        EXPECT_EQ(static_cast<uint32_t>(quantiser.QuaternionToI32(test.rotation)), test.word);
        Quat back = quantiser.FromI32ToQuaternion(static_cast<int32_t>(test.word));
        // Takes the dot product as it is, so the sign has to match as well.
        EXPECT_GT(glm::dot(back, test.back), 0.99999f) << back.w << " " << back.x << " " << back.y << " " << back.z;
    }
    EXPECT_EQ((compressed_quaternion{4, 600, 600, 600}.Save()), Quat(1, 0, 0, 0)) << "there is no fifth part";

    // Whatever arrives is a rotation; what the game sends comes back as it was.
    std::mt19937 random(7);
    std::normal_distribution<float> part;
    for (int i = 0; i < 100000; ++i) {
        // Random words include parts whose squares already add up to more than 1, which leaves no
        // real value for the part left out.
        Quat any = quantiser.FromI32ToQuaternion(static_cast<int32_t>(random()));
        ASSERT_NEAR(glm::length(any), 1, 1e-5f);
        Quat sent = glm::normalize(Quat(part(random), part(random), part(random), part(random)));
        Quat back = quantiser.FromI32ToQuaternion(quantiser.QuaternionToI32(sent));
        // A rotation and its negative are the same rotation, and packing may turn the signs, hence
        // the absolute value.
        ASSERT_GT(std::abs(glm::dot(sent, back)), 0.99999f);
    }
}

TEST(BitFields, FieldsFollowOneAnother) {
    int32_t word = 0, offset = 0;
    compressed_32bit_int three(3), five(5);
    three.SetValue(5);
    five.SetValue(17 + 32); // does not fit: the upper bit is cut off
    // Each call writes at the offset and moves it on by the width: 5 in bits 0 to 2, then 49 cut
    // to 17 in bits 3 to 7, which makes 5 + 17 * 8 = 141.
    three.ToI32(word, offset);
    five.ToI32(word, offset);
    EXPECT_EQ(word, 141);
    EXPECT_EQ(offset, 8);

    compressed_32bit_float between(8, 0, 10);
    between.SetValue(5);
    between.ToI32(word, offset);
    // 5 of 10 is 127.5 of 255 and rounds up to 128, which reads back as 5.0196.
    EXPECT_EQ(word, 141 | 128 << 8);
    compressed_32bit_float_step eitherSign(8, 10);
    eitherSign.SetValue(-5);
    eitherSign.ToI32(word, offset);
    // One bit for the sign, clear when negative, then seven for the size: 63.5 of 127 rounds to 64
    // and stands above the sign at bit 16.
    EXPECT_EQ(word, 141 | 128 << 8 | 64 << 17);
    EXPECT_EQ(offset, 24);

    offset = 0;
    // The word does not say where a field begins, so they must be read in the order in which they
    // were written.
    three.FromI32(word, offset);
    five.FromI32(word, offset);
    between.FromI32(word, offset);
    eitherSign.FromI32(word, offset);
    EXPECT_EQ(three.Value(), 5);
    EXPECT_EQ(five.Value(), 17);
    EXPECT_NEAR(between.Value(), 5.0196f, 1e-4f);
    EXPECT_NEAR(eitherSign.Value(), -5.0394f, 1e-4f);
    EXPECT_EQ(offset, 24);

    between.SetValue(12);
    EXPECT_EQ(between.Value(), 10);
    eitherSign.SetValue(0);
    EXPECT_TRUE(std::signbit(eitherSign.Value()));
    eitherSign.SetValue(nan);
    EXPECT_EQ(eitherSign.Value(), 0);

    // The uppermost bits, and a mask that covers the upper half of a long word.
    offset = 28;
    // The word is negative, and a plain shift to the right would bring copies of the sign along;
    // the mask leaves 15 and not -1.
    EXPECT_EQ(BitfieldOp::BitFromI32(4, 0xF, static_cast<int32_t>(0xFFFFFFF0), offset), 15);
    EXPECT_EQ(offset, 32);
    int64_t longWord = 0;
    offset = 60;
    BitfieldOp::BitToI64(4, -1, -2, longWord, offset);
    EXPECT_EQ(static_cast<uint64_t>(longWord), 0xE000000000000000u);
    offset = 60;
    EXPECT_EQ(BitfieldOp::BitFromI64(4, 0xF, longWord, offset), 14);
}

TEST(BitFields, AWordThatIsSplit) {
    splitableI32 word;
    // Without a layout there is nothing to write to, and the call is ignored.
    word.setData(0, 1);
    EXPECT_EQ(word.getI32(), 0);

    word.reserve({1, 31}, 0);
    // The copy shares the word with the original: what is set through one is seen through the
    // other. An index outside the two parts changes nothing and reads as 0.
    splitableI32 copy = word;
    copy.setData(0, 1);
    EXPECT_EQ(word.getI32(), 1);
    word.setI32(-1);
    EXPECT_EQ(copy.getData(0), 1);
    EXPECT_EQ(copy.getData(1), 0x7FFFFFFF);
    copy.setData(-1, 5);
    copy.setData(2, 5);
    EXPECT_EQ(copy.getData(2), 0);
    EXPECT_EQ(copy.getI32(), -1);
}

TEST(BitFields, ZigZag) {
    using namespace JovBitUtility;
    for (auto [value, code] : {std::pair(0, 0), {-1, 1}, {1, 2}, {16384, -32768}, {-32768, -1}}) {
        EXPECT_EQ(ZigZag_Encode(static_cast<int16_t>(value)), code);
    }
    // The counter is wider than a short because a short could never reach 32768 and end the loop.
    for (int32_t value = -32768; value < 32768; ++value) {
        ASSERT_EQ(ZigZag_Decode(ZigZag_Encode(static_cast<int16_t>(value))), value);
    }
    EXPECT_EQ(PackShort2Int(1, -1), 0x00020001);
    // The first number takes the upper half: -3 has code 5, and 20000 has code 40000, which is
    // 9C40.
    EXPECT_EQ(PackShort2Int(-3, 20000), 0x00059C40);
    EXPECT_EQ(UnpackInt2Short(0x00059C40), std::pair(int16_t(-3), int16_t(20000)));
    EXPECT_EQ(UnpackInt2Short(PackShort2Int(-32768, -32768)), std::pair(int16_t(-32768), int16_t(-32768)));
}

} // namespace
