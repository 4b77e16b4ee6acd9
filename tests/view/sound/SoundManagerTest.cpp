/*
 * Checks how sounds get channels, how they end and how channels are used again. Simulated frames
 * take the place of real time, so each wait is measured against a clip of one second. The manager
 * is a singleton, which the tests of the fixture share.
 */
#include "view/sound/SoundManager.h"

#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "support/Frames.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

#include "common_generated.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

class SoundManagerTest : public testing::Test {
protected:
    SoundManager& manager = SoundManager::instance();
    // A hundred samples at a hundred a second, all zero: one second of silence.
    const Shared<AudioClip> second = MakeShared<AudioClip>(AudioClip{"a second", 1, 100, std::vector<int16_t>(100)});
    GameObject& emitter = GameObject::Create("emitter");
};

} // namespace

TEST_F(SoundManagerTest, ASoundIsLoudAtOnceAndItsChannelComesBack) {
    SoundManager::globalSoundsVolume = 0.5f;
    const Ref<AudioComponent> channel = manager.PlaySoundEx(second, 0.8f, false, false, &emitter);
    const int32_t id = channel->audioID;
    // The global volume and the sound's own are multiplied, 0.5 * 0.8 = 0.4, and no fade-in delays
    // the result.
    EXPECT_FLOAT_EQ(channel->audioSource->volume, 0.4f);

    channel->Pause();
    // Three times the clip's length, so it would have ended long ago if the pause did not hold it.
    RunFor(3);
    EXPECT_EQ(manager.GetSoundAudio(&emitter, id), channel) << "a paused sound keeps its channel";
    channel->Resume();
    channel->Set3DMaxDistance(5);
    RunFor(1.2);
    EXPECT_FALSE(manager.GetSoundAudio(&emitter, id));

    EXPECT_EQ(manager.PlaySoundEx(second, 1, false, false, &emitter), channel);
    // The same component serves again, but under a new id, so an old id can't reach the new sound.
    // The distance of 5 set for the last sound must be gone too.
    EXPECT_NE(channel->audioID, id);
    EXPECT_GT(channel->audioSource->maxDistance, 5);
}

TEST_F(SoundManagerTest, AFullPoolTakesItsFirstChannelEvenWhileThatStops) {
    const LogCapture log;
    const int32_t first = manager.PlayUISound(second);
    // Nine more after the first fill the ten places. Both sounds that follow must take over the
    // first place, each with a warning.
    for (int i = 1; i < 10; ++i) manager.PlayUISound(second);
    manager.GetUISoundAudio(first)->Stop();
    EXPECT_EQ(manager.PlayUISound(second), first);
    EXPECT_EQ(manager.PlayUISound(second, 0), first);
    EXPECT_EQ(log.Count(Log::Level::Warning), 2u);
    // Long enough for the earlier stop to finish, had it still been in force.
    RunFor(0.5);
    EXPECT_TRUE(manager.GetUISoundAudio(first)) << "it was the sound before that was told to stop";
}

TEST_F(SoundManagerTest, MusicFadesIntoTheNext) {
    const Ref<AudioComponent> before = manager.GetMusicAudio(manager.PlayMusic(second, 1, true));
    // Longer than the clip, so the music has to repeat to be still there for the crossfade.
    RunFor(1.5);
    const Ref<AudioComponent> next = manager.GetMusicAudio(manager.PlayMusic(second, 1, true));
    RunFor(0.3);
    // The fade is linear over a second: after 0.3 the old music is at 0.7 and the new at 0.3.
    EXPECT_NEAR(before->audioSource->volume, 0.7f, 0.001f);
    EXPECT_NEAR(next->audioSource->volume, 0.3f, 0.001f);
    RunFor(0.8);
    EXPECT_FALSE(before->playing());
    EXPECT_EQ(next->audioSource->volume, 1);
}

TEST_F(SoundManagerTest, DeadEmittersAreForgotten) {
    for (int i = 0; i < 20; ++i) {
        GameObject& bullet = GameObject::Create("bullet");
        manager.PlaySoundEx(second, 1, true, false, &bullet);
        bullet.Destroy();
        RunFor(0.1);
    }
    manager.StopAll();
    // Twenty emitters have come and gone, and at most the last may still be counted.
    EXPECT_LE(manager.EmitterCount(), 1u);

    // Announced beforehand, because the call below reports this fault and returns no channel.
    Faults::Expect("sourceTransform is null");
    EXPECT_FALSE(manager.PlaySoundEx(second, 1, false, false, nullptr));
}

TEST_F(SoundManagerTest, TheTablesSoundsAreThereAndShareTheirPlaces) {
    BattleSoundClipPreload& clips = BattleSoundClipPreload::instance();
    for (int32_t rid = 1; rid < 1000; ++rid) {
        const Row<fbs::Sound> row = StaticDataManager::instance().getSound(rid);
        // A clip must exist exactly where the table's row names a path.
        EXPECT_EQ(clips.GetAudioClip(rid) != nullptr, !TextOf(row->Path()).empty()) << rid;
    }
    SoundManagerEx& sounds = SoundManagerEx::instance();
    constexpr auto bang = BattleSoundClipPreload::E_EXPLOSION;
    sounds.PlaySoundEfx(bang, Vec3(1, 0, 0));
    sounds.PlaySoundEfx(bang, Vec3(2, 0, 0));
    RunFor(clips.GetAudioClip(bang)->Length() + 0.6);
    sounds.PlaySoundEfx(bang, Vec3(3, 0, 0));
    // The first two sound together and need a place each. The third starts after both have ended
    // and takes one of theirs.
    EXPECT_EQ(sounds.Object().ChildCount(), 2);
}
