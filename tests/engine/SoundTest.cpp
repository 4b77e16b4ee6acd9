/*
 * Checks what sounds do to the ear and to the clock. The fixture puts a listener at the origin,
 * PlayAt() starts a short tone somewhere around it, and Listen() runs a frame, records the mix and
 * returns the peak of each side. Tests that listen must open the recorder first; those about
 * loudness, playing time and damaged files do without it.
 */
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Content.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Speakers.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class Sound : public testing::Test {
protected:
    // Also runs after tests that opened nothing.
    ~Sound() override { Speakers::Close(); }

    // Half a second of a tone.
    AudioSource& PlayAt(Vec3 place) {
        auto& source = GameObject::Create("source").Add<AudioSource>();
        source.Object().SetPosition(place);
        source.clip = MakeShared<AudioClip>(AudioClip{"tone", 1, 8000, {}});
        // 4000 samples at 8000 per second make the half second. The peak of 8000 is about a
        // quarter of the 16-bit range, well above the 0.05 that the tests ask for.
        for (int i = 0; i < 4000; ++i) source.clip->samples.push_back(static_cast<int16_t>(8000 * std::sin(i * 0.3)));
        source.maxDistance = 101;
        source.Play();
        return source;
    }
    // The loudest on the left and on the right, once the mix has settled.
    static Vec2 Listen() {
        Loop::Frame(0.02);
        // This first recording is thrown away, as it may still hold the passage from the old state
        // to the new. Each Listen() thus uses up 0.1 s of sound.
        Speakers::Record(0.05f);
        Vec2 peak;
        for (const Vec2& sample : Speakers::Record(0.05f)) peak = glm::max(peak, glm::abs(sample));
        return peak;
    }

    GameObject& ears = GameObject::Create("ears").Add<AudioListener>().Object();
};

} // namespace

TEST_F(Sound, LeftIsHeardFromRight) {
    ASSERT_TRUE(Speakers::OpenRecorder());
    AudioSource& source = PlayAt({10, 0, 0});
    // Without the loop the tone would run out during the many calls of Listen() below.
    source.loop = true;
    Vec2 peak = Listen();
    EXPECT_GT(peak.y, 0.05f);
    EXPECT_LT(peak.x, peak.y / 4);

    ears.SetEuler({0, 180, 0});
    peak = Listen();
    EXPECT_LT(peak.y, peak.x / 4);

    source.spatial = false;
    peak = Listen();
    EXPECT_NEAR(peak.x, peak.y, 0.01f);

    source.Pause();
    EXPECT_LT(glm::length(Listen()), 0.001f);
    source.Resume();
    EXPECT_GT(Listen().x, 0.05f);
    source.Object().Destroy();
    Loop::Frame(0.02);
    EXPECT_LT(glm::length(Listen()), 0.001f);
}

TEST_F(Sound, OnlyTheLoudestGetAVoice) {
    ASSERT_TRUE(Speakers::OpenRecorder());
    // The volume is set after Play(), so voices have to be given out by present loudness. By order
    // of start, the hundred quiet ones could leave none for the last.
    for (int i = 0; i < 100; ++i) PlayAt({-10, 0, 0}).volume = 0.001f;
    PlayAt({10, 0, 0});
    const Vec2 peak = Listen();
    EXPECT_GT(peak.y, 0.05f) << "the last one is the loudest";
}

TEST_F(Sound, IsNotCutShortByTheLongFrameInWhichItBegan) {
    ASSERT_TRUE(Speakers::OpenRecorder());
    const AudioSource& click = PlayAt({10, 0, 0});
    Loop::Frame(0.02);
    // The frame of 1 s is longer than the clip, so for the game the click is over. Nothing has
    // been recorded meanwhile, so it must still be heard on the right in full.
    Loop::Frame(1);
    EXPECT_FALSE(click.Playing());
    PlayAt({-10, 0, 0});
    const Vec2 peak = Listen();
    EXPECT_GT(std::min(peak.x, peak.y), 0.05f) << "nor by the next sound";

    Speakers::Record(0.5f);
    EXPECT_LT(glm::length(Listen()), 0.001f);
}

TEST_F(Sound, FallsOffWithTheDistanceToTheListenerThatCameLast) {
    // At distance 51, with full loudness up to 1 and none from 101, the source is half way: (101 -
    // 51) / 100 = 0.5. The curve is read at the same 0.5, a third of the way from 0.3 down to 0,
    // which gives 0.2.
    AudioSource& source = PlayAt({0, 0, 51});
    EXPECT_FLOAT_EQ(source.Loudness(), 0.5f);
    source.rollOff = AudioSource::RollOff::Curve;
    source.curve = {{0, 1}, {0.25f, 0.3f}, {1, 0}};
    EXPECT_FLOAT_EQ(source.Loudness(), 0.2f);

    auto& other = GameObject::Create("other ears").Add<AudioListener>();
    other.Object().SetPosition({0, 0, 51});
    EXPECT_EQ(source.Loudness(), 1);
    other.Object().SetPosition({0, 0, 500});
    EXPECT_EQ(source.Loudness(), 0);
    // Without the later listener the earlier one counts again; with neither there is nobody to
    // hear, and loudness is 0.
    other.SetEnabled(false);
    EXPECT_FLOAT_EQ(source.Loudness(), 0.2f);
    ears.SetActive(false);
    EXPECT_EQ(source.Loudness(), 0);
}

TEST_F(Sound, KeepsTimeWithoutASoundCard) {
    // OpenAL Soft reads this variable to choose its drivers, so it has to be set before Open().
    setenv("ALSOFT_DRIVERS", "none-such", 1);
    const LogCapture log;
    EXPECT_FALSE(Speakers::Open());
    EXPECT_TRUE(log.Contains("no sound card"));

    // With no device the end of a sound follows from game time: 0.5 s for plain, 0.25 s for fast
    // at double pitch. A paused sound still counts as playing, and hiding the object ends even a
    // looping one.
    AudioSource &plain = PlayAt({}), &paused = PlayAt({}), &fast = PlayAt({}), &looping = PlayAt({});
    paused.Pause();
    fast.pitch = 2;
    looping.loop = true;
    RunFor(0.5);
    EXPECT_TRUE(plain.Playing());
    EXPECT_FALSE(fast.Playing());
    RunFor(0.1);
    EXPECT_FALSE(plain.Playing());
    RunFor(2);
    EXPECT_TRUE(paused.Playing() && looping.Playing());
    paused.Resume();
    looping.Object().SetActive(false);
    RunFor(0.5);
    EXPECT_FALSE(paused.Playing() || looping.Playing());
}

TEST_F(Sound, ADamagedFileIsNamed) {
    // The file breaks off after the size of its data, so a loader that believed the size would
    // read past the end.
    Content::SetText("sounds/torn.wav", "RIFF....WAVEdata\xff\xff\xff\x7f");
    Faults::Expect("sounds/torn.wav");
    EXPECT_FALSE(AudioClip::Find("torn"));
}
