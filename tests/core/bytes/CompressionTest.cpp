/*
 * Checks the sparse array packing, the gzip unpacking and the CRC-32. Good data goes through both
 * ways or is compared with known bytes; cut or altered streams must give -1. `Pack` and `Unpack`
 * wrap the two-step use of the sparse functions, which is to ask for the size, then fill a buffer
 * of that size. `Gzip` makes the test streams with zlib itself.
 */
#include "core/bytes/Compression.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <random>
#include <string_view>
#include <vector>

using namespace varno::Utility;
using Data = std::vector<uint8_t>;

static Data Pack(const Data& data) {
    Data stream(SparseArray_CompressBound(data.size()));
    // The bound is for the worst case, so the buffer is cut down to the length that was really
    // used.
    stream.resize(SparseArray_Compress(data, stream));
    return stream;
}

static Data Unpack(const Data& stream) {
    // Only for streams known to be whole: a length of -1 would turn into a huge size here.
    Data data(SparseArray_DecompressedLength(stream));
    EXPECT_EQ(SparseArray_Decompress(stream, data), static_cast<int>(data.size()));
    return data;
}

TEST(SparseArray, StreamsLookAsOtherProgramsExpect) {
    const std::pair<Data, Data> cases[] = {
        {{0, 0, 5, 0, 0, 0, 0, 0, 7, 0, 9}, {0x33, 4, 5, 5, 7, 9}},
        {{0, 0, 5, 0, 0, 0, 0, 0, 7}, {0x12, 4, 5, 1, 7}},
        {Data(8, 0), {1, 0}},
        {{1, 0, 2}, {0x33, 5, 1, 2}},
    };
    for (const auto& [data, stream] : cases) {
        EXPECT_EQ(Pack(data), stream);
        EXPECT_EQ(Unpack(stream), data);
    }
    Data full = Pack(Data(16, 1));
    // Data without a zero grows, here from 16 bytes to 19, so a buffer of the data's own size
    // would not do.
    EXPECT_EQ(full.size(), 19u);
    EXPECT_EQ(full[0], 9);

    uint8_t untouched = 77;
    // For empty data the result is 1 although nothing is written. It must not be taken as a count
    // of bytes written.
    EXPECT_EQ(SparseArray_Compress({}, {&untouched, 1}), 1);
    EXPECT_EQ(untouched, 77);
}

TEST(SparseArray, BrokenStreamsAndShortBuffersAreRefused) {
    // A fixed seed, so that a failure comes back on the next run.
    std::mt19937 random(5);
    for (size_t length = 1; length < 60; ++length) {
        Data data(length);
        for (uint8_t& byte : data) byte = random() % 3 == 0 ? random() : 0;
        Data stream = Pack(data);
        ASSERT_EQ(Unpack(stream), data);

        // One byte too few must be refused, not filled as far as it goes. At length 1 this is an
        // empty buffer.
        Data small(length - 1);
        EXPECT_EQ(SparseArray_Decompress(stream, small), -1);

        // Whatever arrives, no byte outside the buffers is touched and both answers agree.
        for (int i = 0; i < 50; ++i) {
            Data broken = stream;
            broken[random() % broken.size()] = random();
            // Cuts to a random length between nothing and the whole stream, after one byte was
            // replaced.
            broken.resize(random() % (broken.size() + 1));
            int expected = SparseArray_DecompressedLength(broken);
            // A good answer gets a buffer of exactly that size. A refused stream gets a roomy one,
            // so that the second refusal doesn't come from want of room.
            Data output(expected < 0 ? 600 : expected);
            EXPECT_EQ(SparseArray_Decompress(broken, output), expected);
        }
    }
    EXPECT_EQ(SparseArray_DecompressedLength({}), -1);
    // The second stream of the table above without its last byte, 7.
    EXPECT_EQ(SparseArray_DecompressedLength(Data{0x12, 4, 5, 1}), -1) << "the end is missing";
}

// What a server would make of it.
static Data Gzip(const Data& data) {
    z_stream state{};
    // Adding 16 to the window bits makes zlib write a gzip header and trailer in place of its own.
    deflateInit2(&state, 6, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY);
    // Asked after the init, as the bound depends on the settings. With that much room a single
    // `deflate` call reaches the end.
    Data stream(deflateBound(&state, data.size()));
    state.next_in = const_cast<uint8_t*>(data.data());
    state.avail_in = static_cast<uInt>(data.size());
    state.next_out = stream.data();
    state.avail_out = static_cast<uInt>(stream.size());
    EXPECT_EQ(deflate(&state, Z_FINISH), Z_STREAM_END);
    stream.resize(state.total_out);
    deflateEnd(&state);
    return stream;
}

TEST(Gzip, UnpacksIntoABufferThatIsUsedAgain) {
    Data output;
    std::mt19937 random(6);
    // The lengths go down as well as up. After 100000 the buffer keeps its size for 4097 and 5, so
    // only the returned length tells where the data ends.
    for (size_t length : {0, 21, 4096, 100000, 4097, 5}) {
        Data data(length);
        for (uint8_t& byte : data) byte = random() % 3;
        size_t before = output.size();
        ASSERT_EQ(Gzip_DecompressData(Gzip(data), output), static_cast<int>(length));
        EXPECT_TRUE(std::equal(data.begin(), data.end(), output.begin()));
        EXPECT_GE(output.size(), before);
    }
}

TEST(Gzip, BrokenAndEndlessStreamsAreRefused) {
    Data output;
    Data stream = Gzip(Data(21, 'a'));
    for (size_t length = 0; length < stream.size(); ++length) {
        EXPECT_EQ(Gzip_DecompressData({stream.data(), length}, output), -1) << length;
    }
    Data wrongSum = stream;
    // The trailer is eight bytes, the checksum and then the length, so this flips a bit in the
    // checksum's first byte.
    wrongSum[stream.size() - 8] ^= 1;
    EXPECT_EQ(Gzip_DecompressData(wrongSum, output), -1);
    EXPECT_EQ(Gzip_DecompressData(stream, output), 21) << "a broken stream leaves nothing behind";

    // 8 << 20 is 8388608 bytes, the most that is unpacked. One byte more is refused, which bounds
    // what a small stream can blow up to.
    EXPECT_EQ(Gzip_DecompressData(Gzip(Data(8 << 20)), output), 8 << 20);
    EXPECT_EQ(Gzip_DecompressData(Gzip(Data((8 << 20) + 1)), output), -1);
}

TEST(Compression, ChecksumsAreTheStandardOnes) {
    const std::string_view check = "123456789";
    EXPECT_EQ(Crc32({reinterpret_cast<const uint8_t*>(check.data()), check.size()}), 0xCBF43926u);
    EXPECT_EQ(Crc32({}), 0u);
}
