/*
 * Runs a man at a steady 5 m a second past Lag and Trails and checks that what is shown of him
 * advances evenly from tick to tick. Hear gets only his id and the time that Lag makes of an
 * upload; the position travels in the snapshot passed to At. So newest.Pos has to be set before
 * the At that should see it. The last test has him jump instead, and there the new place must show
 * undelayed.
 */
#include "practice/match/Trails.h"

#include "protocol/Quantisers.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

using namespace varno;

int64_t Packed(float x) { return compressed_64bit_postion().VectorToI64({x, 0, 0}, 1); }
float XOf(const z_ServerSnapShot& told) { return compressed_64bit_postion().FromI64ToVector(told.Pos).x; }

// He runs 5 m a second. His frames are no ticks, and each upload takes up to 50 ms more than the quickest.
TEST(Trails, MakeEvenWhatWasHeardUnevenly) {
    constexpr float frame = 1.0f / 30, tick = 0.03f, speed = 5;
    practice::Trails trails;
    practice::Lag lag;
    z_ServerSnapShot newest{.Uid = 7};
    float before = 0;
    // heard outlives the tick, so a tick may bring no upload, one or two, and still in the order
    // they were sent.
    for (int32_t now = 0, heard = 0; now < 300; ++now) {
        const float seconds = static_cast<float>(now) * tick;
        const float way = 0.1f + 0.05f * static_cast<float>(now * 7 % 10) / 10;
        for (; static_cast<float>(heard) * frame + way <= seconds; ++heard) {
            newest.Pos = Packed(static_cast<float>(heard) * frame * speed);
            trails.Hear(7, lag.TimeToTell(static_cast<float>(heard) * frame, seconds));
        }
        const float x = XOf(trails.At(seconds, newest));
        // The first three seconds are left for things to settle. After that a tick should carry
        // him 0.03 * 5 = 0.15 m.
        if (now > 100) EXPECT_NEAR(x - before, tick * speed, 0.05f) << now;
        before = x;
    }
}

// An upload has him where the picture before has left him, and comes with the first picture after each tick.
TEST(Trails, MakeEvenWhomEveryPhoneShowsInItsOwnPictures) {
    constexpr float tick = 0.03f, speed = 5;
    const std::vector<float> phones[] = {{1.0f / 15}, {0.05f},      {1.0f / 30, 1.0f / 15, 0.04f}, {1.0f / 35},
                                         {1.0f / 60}, {1.0f / 120}, {0.055f, 0.07f, 0.025f}};
    for (const std::vector<float>& pictures : phones) {
        practice::Trails trails;
        practice::Lag lag;
        z_ServerSnapShot newest{.Uid = 7};
        float before = 0, client = 0, place = 0, sinceTick = 0;
        size_t drawn = 0;
        for (int32_t now = 0; now < 300; ++now) {
            const float seconds = static_cast<float>(now) * tick;
            while (client + 0.1f <= seconds) {
                if (sinceTick >= tick) {
                    newest.Pos = Packed(place);
                    trails.Hear(7, lag.TimeToTell(client, seconds));
                    // The remainder is kept so that uploads hold their average pace. At 120
                    // pictures a second the fourth brings sinceTick to 0.0333, and 0.0033 of it
                    // counts towards the next upload.
                    sinceTick = std::fmod(sinceTick, tick);
                }
                place = client * speed;
                const float picture = pictures[++drawn % pictures.size()];
                client += picture;
                sinceTick += picture;
            }
            const float x = XOf(trails.At(seconds, newest));
            if (now > 100) EXPECT_NEAR(x - before, tick * speed, 0.03f) << now << " of " << 1 / pictures[0];
            before = x;
        }
    }
}

TEST(Trails, TellAtOnceOfWhomTheServerHasMoved) {
    practice::Trails trails;
    z_ServerSnapShot newest{.Uid = 7, .Pos = Packed(1)};
    EXPECT_EQ(XOf(trails.At(0, newest)), 1);
    for (const float time : {0.1f, 0.2f}) {
        trails.Hear(7, time);
        trails.At(0.05f, newest);
    }
    newest.Pos = Packed(500);
    // 0.15 lies halfway between the two times heard, so a blend of the old place and the new would
    // show him near 250.
    EXPECT_NEAR(XOf(trails.At(0.15f, newest)), 500, 0.1f);
}

} // namespace
