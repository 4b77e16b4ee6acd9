// Changes of scene: when they happen, what survives them, and what a bad one costs.
#include "engine/scene/Scenes.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Content.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

std::string told;
// Both strings live in an unnamed namespace, so they are separate from those of the same name in
// RoutineTest.cpp.
std::string Told() { return std::exchange(told, ""); }

// Notes its callbacks as "name:callback", and whether the object it names can be found there.
class Witness : public Component {
public:
    void OnCreated() override {
        Tell("created");
        // Load only asks for a change, so it can be called while another change is still waking
        // its objects.
        if (!loads.empty()) Scenes::Load(loads);
    }
    void OnFirstFrame() override { Tell("first"); }
    void OnDestroyed() override { Tell("destroyed"); }

    std::string looksFor;
    std::string loads;
    Ref<GameObject> other;

private:
    void Tell(const std::string& callback) {
        // A "!" after the callback's name means that the object named by looksFor could be found
        // at that moment.
        told += Object().Name() + ":" + callback + (Objects::Find(looksFor) ? "! " : " ");
    }
};
// The strings are the keys under which a scene file sets these fields. A Ref is written as a path,
// as in "other: B/C".
DESCRIBE(Witness, Component) {
    fields("looksFor", &Witness::looksFor);
    fields("loads", &Witness::loads);
    fields("other", &Witness::other);
}

class Testator : public Component {
public:
    void OnDestroyed() override { GameObject::Create("Left by " + Object().Name()); }
};
DESCRIBE(Testator, Component) {}

// Write("Town", ...) puts the text at scenes/Town.yaml, the path that log lines name.
void Write(const std::string& name, const std::string& text) { Content::SetText("scenes/" + name + ".yaml", text); }

TEST(Scenes, ALoadTakesPlaceBetweenFrames) {
    Write("Town", R"(
- name: A
  components: [Witness: { looksFor: B, other: B/C }]
- name: B
  components: [Witness: { looksFor: Old }]
  children: [name: C]
)");
    GameObject& kept = GameObject::Create("Kept");
    kept.KeepAcrossScenes();
    Ref<GameObject> old = &GameObject::Create("Old");
    old->Add<Witness>().looksFor = "A";
    Loop::Frame(0);
    EXPECT_EQ(Told(), "Old:created Old:first ");

    SceneChange change = Scenes::Load("Town");
    EXPECT_TRUE(old);
    EXPECT_FALSE(change.Done());
    // Made after the request but before the change, so it still belongs to the old scene and goes
    // with it.
    GameObject::Create("Late");
    Loop::Frame(0);
    // The old scene has gone before the new one wakes up, and all of that finds each other from the start.
    EXPECT_EQ(Told(), "Old:destroyed A:created! B:created ");
    EXPECT_TRUE(change.Done());
    EXPECT_FALSE(old);
    EXPECT_FALSE(Objects::Find("Late"));
    EXPECT_EQ(Objects::Find("Kept"), &kept);
    EXPECT_EQ(Objects::RunningScene().Name(), "Town");
    EXPECT_EQ(Objects::Find<Witness>()->other, Objects::Find("B/C"));

    // The change came after the callbacks of its frame, so the new objects have their OnFirstFrame
    // only in this one.
    Loop::Frame(0);
    EXPECT_EQ(Told(), "A:first! B:first ");
}

TEST(Scenes, StandBesideEachOther) {
    Write("Town", "- name: Town");
    Write("Sky", "- { name: Sky, components: [Witness] }");
    Scenes::Load("Town");
    // Both requests are met in the same frame and in this order. The other way round, Load would
    // clear Sky away again.
    Scenes::LoadBeside("Sky");
    Loop::Frame(0);
    EXPECT_TRUE(Objects::Find("Town"));
    EXPECT_TRUE(Objects::Find("Sky"));
    EXPECT_EQ(Objects::RunningScene().Name(), "Town");

    SceneChange change = Scenes::Unload("Sky");
    EXPECT_TRUE(Objects::Find("Sky"));
    // Sky still has its OnFirstFrame in this frame and is destroyed at the end of it.
    Loop::Frame(0);
    EXPECT_TRUE(change.Done());
    EXPECT_EQ(Told(), "Sky:created Sky:first Sky:destroyed ");
    EXPECT_TRUE(Objects::Find("Town"));

    // Without any scene there is still a place for new objects, and the next load clears it.
    Scenes::Unload("Town");
    Loop::Frame(0);
    GameObject::Create("New");
    EXPECT_TRUE(Objects::Find("New"));
    Scenes::Load("Town");
    Loop::Frame(0);
    EXPECT_FALSE(Objects::Find("New"));
}

TEST(Scenes, ABadOneLeavesAllAsItIs) {
    Faults::Expect("there is no scene 'Missing'");
    Faults::Expect("scenes/Broken.yaml");
    Write("Broken", "- name: A\n- nme: B");
    GameObject::Create("Old");
    for (auto ask : {&Scenes::Load, &Scenes::LoadBeside, &Scenes::Unload}) {
        LogCapture log;
        SceneChange change = ask("Missing");
        Loop::Frame(0);
        // Done() says that the request has been dealt with, not that it succeeded.
        EXPECT_TRUE(change.Done());
        EXPECT_EQ(log.Lines().size(), 1u);
        EXPECT_TRUE(log.Contains("there is no scene 'Missing'"));
        EXPECT_TRUE(Objects::Find("Old"));
    }
    LogCapture log;
    SceneChange change = Scenes::Load("Broken");
    Loop::Frame(0);
    EXPECT_TRUE(change.Done());
    EXPECT_EQ(log.Lines().size(), 1u);
    EXPECT_TRUE(log.Contains("scenes/Broken.yaml:2: an object has no 'nme'"));
    EXPECT_TRUE(Objects::Find("Old"));
    EXPECT_FALSE(Objects::Find("A"));
}

TEST(Scenes, ASceneMayAskForTheNextOne) {
    Write("Start", "- { name: Start, components: [Witness: { loads: Town }] }");
    Write("Town", "- { name: Town, components: [Witness: { loads: Start }] }");
    Scenes::Load("Start");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "Start:created ");
    // Start asked for Town while it was being created. That request waits for the end of this
    // frame, so the two scenes, which ask for each other, take turns frame by frame instead of
    // looping within one change.
    Loop::Frame(0);
    EXPECT_EQ(Told(), "Start:first Start:destroyed Town:created ");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "Town:first Town:destroyed Start:created ");
}

// A last callback may create objects. They join the scene that comes, and none is lost.
TEST(Scenes, LastCallbacksMayCreateObjects) {
    Write("Town", "");
    GameObject::Create("Old").Add<Testator>();
    Scenes::Load("Town");
    Loop::Frame(0);
    EXPECT_TRUE(Objects::Find("Left by Old"));
    // The object was created while the old scene was being cleared. It is the only top object of
    // the new one, so it was neither destroyed with Old nor added twice.
    EXPECT_EQ(Objects::RunningScene().Tops().size(), 1u);
}

} // namespace
