// Effects by the clock and in a camera's list, and their way through the pool.
#include "engine/particles/ParticleSystem.h"
#include "engine/particles/TrailRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/SceneList.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/scene/Templates.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/effects/DecalManager.h"
#include "view/effects/JovEffectSequence.h"
#include "view/effects/JovLaserEffector.h"
#include "view/effects/JovTeamMaterialSwitch.h"
#include "view/effects/ParticleRemover.h"
#include "view/effects/PooledEffect.h"
#include "view/effects/UVTextureAnimator.h"
#include "view/spare/UVAnimatorRemover.h"

#include "proxymodel/Pushes.h"
#include "support/Frames.h"

#include "varno_pb.pb.h"

#include <gtest/gtest.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

namespace {

using namespace varno;

// The camera stays at the origin and looks forward, so what stands at positive z before it is seen
// and what stands behind is culled. Being Trackable lets the fixture own the callback that counts
// notices.
struct Effects : testing::Test, Trackable {
    // A template with one spray.
    static Shared<GameObject> Make(const Spray& spray, bool loop = false) {
        // Loose objects have to be deleted by hand, which the pointer's deleter does.
        GameObject& made = Objects::MakeLoose("effect");
        ParticleSystem& system = made.Add<ParticleSystem>();
        system.sprays = {spray};
        system.loop = loop;
        return std::shared_ptr<GameObject>(&made, [](GameObject* object) { Objects::DeleteLoose(*object); });
    }
    // Takes the effect from the pool, by default 10 before the camera.
    static GameObject& Play(const Shared<const GameObject>& original, Vec3 at = Forward * 10.0f) {
        return ObjectPool::Instantiate(*original, at, {});
    }
    // Fills the list anew each time, so a test may look into its pieces after the call.
    size_t Seen() {
        list.Fill(camera);
        return list.pieces.size();
    }

    Camera& camera = GameObject::Create("camera").Add<Camera>();
    GameObject& holder = GameObject::Create("holder");
    SceneList list;
    int32_t notices = 0;
    const Callback<> count{this, [this] { ++notices; }};
};

TEST_F(Effects, ParticlesLiveByTheClockAndRestInAPause) {
    // Ten a second that live for one second make about ten at a time.
    const Ref<ParticleSystem> system = Play(Make({.rate = 10, .life = 1}, true)).Get<ParticleSystem>();
    RunFor(5);
    const size_t flying = system->Count();
    EXPECT_NEAR(flying, 9, 2);
    EXPECT_EQ(Seen(), flying);

    system->Pause();
    // Five times a particle's life. In a pause none of them may age.
    RunFor(5);
    system->Play();
    system->loop = false;
    // Without the loop no more are sprayed, but those in the air fly on. After a full second even
    // the youngest is gone.
    RunFor(0.3);
    EXPECT_TRUE(system->Alive());
    EXPECT_FALSE(system->Playing());
    RunFor(0.7);
    EXPECT_FALSE(system->Alive());

    system->Play();
    RunFor(0.1);
    // Stop ends the spraying and leaves what flies; Clear takes that away too.
    system->Stop();
    EXPECT_TRUE(system->Alive());
    system->Clear();
    EXPECT_FALSE(system->Alive());
}

TEST_F(Effects, AFlashIsSeenHoweverLongTheFrame) {
    Play(Templates::Find("Effects/muzzle_flash"));
    // A single long frame. The flash has to be drawn once even if its life fits into that frame.
    RunFor(0.2, 0.2);
    EXPECT_GT(Seen(), 0u);
}

TEST_F(Effects, OneShotTellsAtItsEndAndGoesBackLater) {
    GameObject& effect = Play(Make({.count = 1, .life = 2}));
    effect.Add<ParticleRemover>().mOnRemoveCallback = count;
    RunFor(1.9);
    EXPECT_EQ(notices, 0);
    EXPECT_EQ(Seen(), 1u);
    // The life of 2 seconds is over and the notice comes. The object goes back half a second
    // later: still out at 2.4, returned at 2.5.
    RunFor(0.1);
    EXPECT_EQ(notices, 1);
    RunFor(0.4);
    EXPECT_TRUE(ObjectPool::SpawnedWithPool(effect));
    RunFor(0.1);
    EXPECT_FALSE(ObjectPool::SpawnedWithPool(effect));
}

TEST_F(Effects, OneThatWentBackEarlyLeavesItsNextUserAlone) {
    const auto original = Make({.count = 1, .life = 2});
    GameObject& effect = Play(original);
    effect.Add<ParticleRemover>().mOnRemoveCallback = count;
    RunFor(1.5);
    // Back in the pool half a second before its end, with the callback still set.
    ObjectPool::Destroy(effect);
    // The rest needs the very same object to be given out again, hence the assertion.
    ASSERT_EQ(&Play(original), &effect);
    // The timing of the first use would have run out long ago and taken the object from its new
    // user. The new use itself ends at 2 and returns at 2.5, so it is still active, and the old
    // callback is not called.
    RunFor(2.4);
    EXPECT_TRUE(effect.Active());
    EXPECT_EQ(notices, 0);

    // Takes the effect back 0.1 seconds before its own return is due. That moment then passes
    // without harm.
    ObjectPool::ReleaseAll();
    RunFor(0.2);
    EXPECT_FALSE(effect.Active()) << "and the end of the battle is no fault";
}

TEST_F(Effects, WhatIsCulledRestsUntilItIsSeen) {
    const auto original = Make({.count = 1, .life = 1});
    original->Add<ParticleObject>().mCullingRadius = 1;
    GameObject& effect = Play(original, Forward * -10.0f);
    // Moves the effect, lets time pass there and counts its particles.
    const auto passAt = [&](float z, double seconds) {
        effect.SetPosition(Forward * z);
        RunFor(seconds);
        return effect.Get<ParticleSystem>()->Count();
    };
    // Not seen for three seconds, and so not begun. Half of its life then passes in view, and the
    // next three seconds out of view don't age it.
    EXPECT_EQ(passAt(-10, 3), 0u);
    EXPECT_EQ(passAt(10, 0.5), 1u);
    EXPECT_EQ(passAt(-10, 3), 1u);
    EXPECT_FALSE(effect.Get<ParticleObject>()->IsVisible());
    // Another second in view makes 1.5 altogether, more than its life of 1.
    EXPECT_EQ(passAt(10, 1), 0u);
    passAt(-10, 1);
    EXPECT_EQ(passAt(10, 0.5), 0u) << "what is over does not begin anew";
}

TEST_F(Effects, WhatIsCulledIsSeenByACameraThatComesLater) {
    const Ref<ParticleSystem> fire = Play(Templates::Find("Effects/fire"), Forward * -50.0f).Get<ParticleSystem>();
    RunFor(1);
    EXPECT_EQ(fire->Count(), 0u);
    // This camera appears after the fire was culled and carries the tag that the first one lacks.
    // It stands 20 behind the fire, so the fire has to begin for it.
    GameObject& eye = GameObject::Create("battle camera").Add<Camera>().Object();
    eye.SetTag("MainCamera");
    eye.SetPosition(Forward * -70.0f);
    RunFor(1);
    EXPECT_GT(fire->Count(), 0u);
}

TEST_F(Effects, DecalsAreCappedAndGiveUpTheirPlaces) {
    const auto original = Make({.count = 1, .life = 2, .form = Spray::Form::Mark});
    // Adds marks until one is refused and returns how many fitted. The 200 ends the loop should
    // there be no cap.
    const auto fill = [&](GameObject* parent) {
        int32_t added = 0;
        while (added < 200 && DecalManager::Add(*original, {}, {}, parent)) ++added;
        return added;
    };
    EXPECT_EQ(fill(&holder), 101);
    // The marks go with their parent. Their places have to be free again, or the next fill would
    // find no room.
    holder.Destroy();
    RunFor(0.1);
    EXPECT_EQ(fill(nullptr), 101);
    // At 2 seconds, the end of their life, they still hold their places. These are free once the
    // half second before the return is over too.
    RunFor(1.9);
    EXPECT_EQ(fill(nullptr), 0);
    RunFor(0.7);
    GameObject& hidden = GameObject::Create("hidden");
    hidden.SetActive(false);
    // A hidden parent gets no mark, and the refusal uses up no place, as the full 101 fit right
    // after.
    EXPECT_EQ(fill(&hidden), 0);
    EXPECT_EQ(fill(nullptr), 101);
}

TEST_F(Effects, ASheetBeginsAtRowOneAndHidesAtItsEnd) {
    GameObject& original = GameObject::Create("sheet");
    original.SetActive(false);
    original.Add<SpriteRenderer>();
    original.Add<UVTextureAnimator>().IsLoop = false;
    original.Add<UVAnimatorRemover>();
    // The second round gets the sheet from the pool and has to begin like the first, at the first
    // picture and visible.
    for (int32_t use = 0; use < 2; ++use) {
        GameObject& sheet = ObjectPool::Instantiate(original, {}, {});
        const Ref<Renderer> renderer = sheet.Get<Renderer>();
        EXPECT_EQ(renderer->ShownMaterial().TextureOffset(Material::mainTexture), Vec2(0, 0.75f));
        RunFor(0.7, 0.05);
        EXPECT_EQ(renderer->ShownMaterial().TextureOffset(Material::mainTexture), Vec2(0.5f, 1));
        EXPECT_TRUE(renderer->Enabled());
        // Hidden at 0.95 seconds, while the object itself stays active until the next frame.
        RunFor(0.25, 0.05);
        EXPECT_FALSE(renderer->Enabled());
        EXPECT_TRUE(sheet.Active());
        RunFor(0.05, 0.05);
        EXPECT_FALSE(sheet.Active());
    }
}

TEST_F(Effects, ASequenceGoesOnToItsLoopWhichStays) {
    // The looping effect has a remover as well, which must not take it away while it loops.
    const auto loop = Make({.rate = 5, .life = 1}, true);
    loop->Add<ParticleRemover>();
    JovEffectSequence sequence;
    // An entry without an effect gives PlayFirst nothing to play, and it says so.
    sequence.AddEffect({}, &holder, false);
    EXPECT_FALSE(sequence.PlayFirst());
    sequence.AddEffect(Make({.count = 1, .life = 1}), &holder, false);
    sequence.AddEffect(loop, &holder, true);

    sequence.PlayFirst();
    RunFor(0.9);
    // Ignored while the first effect runs. Had it begun anew, the loop would come at 1.9 seconds
    // and not at 1.
    sequence.PlayFirst();
    EXPECT_EQ(holder.ChildCount(), 1);
    RunFor(0.1);
    // The loop has begun, while the first effect still waits out its half second before it goes
    // back.
    EXPECT_EQ(holder.ChildCount(), 2);
    RunFor(5);
    EXPECT_FALSE(sequence.PlayNext());
    ASSERT_EQ(holder.ChildCount(), 1);
    EXPECT_TRUE(holder.ChildAt(0).Get<ParticleSystem>()->loop);

    sequence.PlayFirst();
    // Finish ends the sequence before it reaches the loop, and nothing is left under the holder.
    sequence.Finish();
    RunFor(2);
    EXPECT_EQ(holder.ChildCount(), 0);
}

TEST_F(Effects, ABeamEndsAtItsRangeOrAtAWall) {
    const Ref<JovLaserEffector> laser = Templates::Clone("Effects/laser")->Get<JovLaserEffector>();
    holder.SetPosition(Up);
    laser->Play(&holder, Right, 20);
    // The second point is in the laser's own space, where the beam runs along z.
    EXPECT_FLOAT_EQ(laser->m_laser->points.at(1).z, 20);

    GameObject& wall = GameObject::Create("wall");
    // One unit wide, so its near face is at 7.5. The end piece and the line, once turned into
    // world space, have to meet there.
    wall.SetPosition({8, 1, 0});
    wall.Add<BoxCollider>();
    RunFor(0.1);
    EXPECT_NEAR(laser->m_laserEnd->Position().x, 7.5f, 0.05f);
    EXPECT_NEAR(laser->m_laser->Object().PointToWorld(laser->m_laser->points.at(1)).x, 7.5f, 0.05f);
    laser->Stop();
    EXPECT_EQ(Seen(), 0u);
}

TEST_F(Effects, ATrailIsAsLongAsItsTimeAndNotCarriedIntoTheNextUse) {
    const auto original = Templates::Find("Effects/tracer");
    GameObject& tracer = Play(original);
    // The tracer moves 5 a second, so a quarter of a second leaves a trail of 1.25. Its head is at
    // 5 after ten steps and its tail at 3.75.
    tracer.Get<TrailRenderer>()->time = 0.25f;
    for (int32_t i = 0; i < 10; ++i) {
        tracer.Move(Right * 0.5f);
        RunFor(0.1);
    }
    ASSERT_EQ(Seen(), 1u);
    EXPECT_NEAR(list.pieces[0].mesh->vertices.back().position.x, 5 - 1.25f, 0.02f);
    ObjectPool::Destroy(tracer);
    // The same object again from the pool. Points kept from the first use would draw a line across
    // the scene.
    Play(original);
    RunFor(0.1);
    EXPECT_EQ(Seen(), 0u);
}

TEST_F(Effects, AStrongholdWearsTheColourOfItsHolder) {
    // Pushes empty models first, so that both exist when their fields are set below.
    Models().handlerUpdateMessage(WholeModel(int32_t(ProxyModelIndex::PlayerPM), {}));
    Models().handlerUpdateMessage(WholeModel(int32_t(ProxyModelIndex::TitanScenePM), {}));
    Models().PlayerPM()->uid = 7;
    // Who is in two teams belongs to the first.
    Models().TitanScenePM()->teamData = FromText<pb::TitanTeamDataDTO>(
        "teams { teamIndex: 0 member: 3 } teams { teamIndex: 1 member: [5, 7] } teams { teamIndex: 2 member: 7 }");
    const auto ours = MakeShared<Material>(), theirs = MakeShared<Material>(), nobodys = MakeShared<Material>();
    Renderer& flag = holder.Add<SpriteRenderer>();
    JovTeamMaterialSwitch& colors = holder.Add<JovTeamMaterialSwitch>();
    // The first entry has no renderer and must simply be passed over.
    colors.arrContext = {{}, {&flag, ours, theirs, nobodys}};
    // The state is the index of the holding team. The player's is 1, so 2 gets the other colour
    // although its list names him too, and -1 means that nobody holds it.
    for (const auto& [state, material] :
         {std::pair(1, ours), std::pair(0, theirs), std::pair(2, theirs), std::pair(-1, nobodys)}) {
        colors.SetState(state);
        EXPECT_EQ(&flag.ShownMaterial(), &*material) << state;
    }
}

#if __has_feature(address_sanitizer)
// Needs the address sanitizer, whose hooks count the allocations.
TEST_F(Effects, AskForNoMemoryOnceWarm) {
    const auto explosion = Templates::Find("Effects/explosion"), hole = Templates::Find("Effects/bullet_hole"),
               tracer = Templates::Find("Effects/tracer");
    JovEffectSequence charging;
    charging.AddEffect(Templates::Find("Effects/charge"), &holder, false);
    charging.AddEffect(Templates::Find("Effects/charge_loop"), &holder, true);
    // One full use of each effect, twelve seconds long, so that those with an end are back in the
    // pool. The bullet and the charging loop don't end by themselves and are returned by hand.
    const auto round = [&] {
        Play(explosion);
        DecalManager::Add(*hole, Forward * 5.0f, {}, &holder);
        charging.PlayFirst();
        GameObject& bullet = Play(tracer);
        for (int32_t frame = 0; frame < 120; ++frame) {
            bullet.Move(Forward);
            RunFor(0.1);
            Seen();
        }
        ReturnEffect(bullet);
        charging.Finish();
    };
    // Lets pools and lists grow to their full size before anything is counted.
    for (int32_t i = 0; i < 3; ++i) round();
    // Static, because the hook is a plain function that can capture nothing, and one for each
    // thread, so that other threads don't count.
    static thread_local int32_t allocations = 0;
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                              [](const volatile void*) {});
    round();
    EXPECT_EQ(+allocations, 0);
}
#endif

} // namespace
