// The life of objects and components: who is called, when, and in which order.
#include "engine/object/Objects.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Shared by the tests of this file: callbacks append to it and Told() empties it, so text that one
// test leaves unread would still be there for the next.
std::string told;
// Reading also empties the log, so an expectation sees just the callbacks since the last call.
// Calling it without looking at the result throws away what a setup has told.
std::string Told() { return std::exchange(told, ""); }

struct Speaker {
    virtual ~Speaker() = default;
    virtual std::string Speak() = 0;
};

// Notes every callback as "name:callback".
class Teller : public Component {
public:
    void OnCreated() override { Tell("created"); }
    void OnShown() override { Tell("shown"); }
    void OnHidden() override { Tell("hidden"); }
    void OnFirstFrame() override { Tell("first"); }
    void OnStep() override { Tell("step"); }
    void OnFrame() override { Tell("frame"); }
    void OnLateFrame() override { Tell("late"); }
    void OnDestroyed() override { Tell("destroyed"); }

    // Runs `act` inside the callback of that name.
    std::string when;
    // Called without a check, so it must be set before `when` names a callback. An empty `when`
    // matches no callback, which keeps a plain Teller from calling it.
    std::function<void()> act;

private:
    // The note is written before `act` runs, so a callback that throws or destroys its object
    // still shows up in the log.
    void Tell(const std::string& callback) {
        told += Object().Name() + ":" + callback + " ";
        if (callback == when) act();
    }
};
// `act` isn't listed here, so a clone would get `when` without the function that belongs to it.
DESCRIBE(Teller, Component) { fields("when", &Teller::when); }

class Quiet : public Component {
public:
    int number = 1;
    // Left out of DESCRIBE below: the clone test expects this one back at 1 while `number` comes
    // over as 5.
    int unbound = 1;
    Ref<GameObject> friendOf;
    Ref<Teller> teller;
    std::vector<Ref<Component>> list;
};
DESCRIBE(Quiet, Component) {
    fields("number", &Quiet::number);
    fields("friendOf", &Quiet::friendOf);
    fields("teller", &Quiet::teller);
    fields("list", &Quiet::list);
}

// Speaker is no Component, so finding a Talker through it needs a cast across to the second base.
class Talker : public Quiet, public Speaker {
public:
    std::string Speak() override { return "hello"; }
    // Takes a string: one test sends "new" and sees the name change, another sends the number 7 to
    // make the call fail.
    void Rename(const std::string& to) { Object().SetName(to); }
};
DESCRIBE(Talker, Quiet) { fields.Call("Rename", &Talker::Rename); }

// A frame of this length runs OnStep once, while Frame(0) runs OnFrame and OnLateFrame without any
// step.
constexpr float step = 0.02f;

TEST(Objects, CallbacksComeInTheirOrder) {
    GameObject& parent = GameObject::Create("p");
    GameObject& child = GameObject::Create("c", &parent);
    parent.Add<Teller>();
    child.Add<Teller>();
    EXPECT_EQ(Told(), "p:created p:shown c:created c:shown ");
    Loop::Frame(step);
    // Each phase goes through all objects before the next one starts, parent before child, and the
    // first-frame callbacks come ahead of the step.
    EXPECT_EQ(Told(), "p:first c:first p:step c:step p:frame c:frame p:late c:late ");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "p:frame c:frame p:late c:late ");

    parent.SetActive(false);
    EXPECT_EQ(Told(), "p:hidden c:hidden ");
    // Active() is the object's own switch and stays on; ActiveInTree() also asks the parents.
    EXPECT_TRUE(child.Active());
    EXPECT_FALSE(child.ActiveInTree());
    Loop::Frame(step);
    EXPECT_EQ(Told(), "");
    parent.SetActive(true);
    child.Get<Teller>()->SetEnabled(false);
    // The child is shown along with its parent and then hidden by its own component's switch,
    // hence both notes for "c".
    EXPECT_EQ(Told(), "p:shown c:shown c:hidden ");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "p:frame p:late ");

    Ref<GameObject> ref = &child;
    parent.Destroy();
    // Destroy() only gives the object up: Find() misses it at once, but references hold and no
    // callback is told until the next frame.
    EXPECT_TRUE(ref);
    EXPECT_FALSE(Objects::Find("p"));
    EXPECT_EQ(Told(), "");
    Loop::Frame(step);
    // No step or frame reaches what was given up. The child tells no "hidden" here because its
    // disabled Teller had already told it.
    EXPECT_EQ(Told(), "p:hidden p:destroyed c:destroyed ");
    EXPECT_FALSE(ref);
}

TEST(Objects, WhatWasNeverActiveWaitsForItsCreation) {
    GameObject& object = GameObject::Create("o");
    object.SetActive(false);
    Teller& teller = object.Add<Teller>();
    EXPECT_EQ(Told(), "");
    // Adding to an inactive object calls nothing, yet the component can be found right away.
    EXPECT_EQ(object.Get<Teller>(), &teller);
    object.SetActive(true);
    EXPECT_EQ(Told(), "o:created o:shown ");
    // Hidden before its first frame: the first frame waits too, and comes once.
    object.SetActive(false);
    // Passes while the object is hidden, so it must leave no note and must not use up the first
    // frame.
    Loop::Frame(0);
    object.SetActive(true);
    Loop::Frame(0);
    Loop::Frame(0);
    EXPECT_EQ(Told(), "o:hidden o:shown o:first o:frame o:late o:frame o:late ");

    GameObject& never = GameObject::Create("n");
    never.SetActive(false);
    never.Add<Teller>();
    never.Destroy();
    Loop::Frame(0);
    // A component that was never created isn't told of its end either, so callbacks that clean up
    // can rely on OnCreated having run.
    EXPECT_EQ(Told().find("n:"), std::string::npos);
}

// Each row: what the first of three objects does, in which callback, and what is told in that frame and the next.
TEST(Objects, CallbacksMayChangeEverything) {
    struct Case {
        const char* when;
        std::function<void(GameObject& a, GameObject& b)> act;
        const char* expected;
    };
    // In the first row "a" gives itself up in its OnFrame: "b" and "c" still get theirs, "a" gets
    // no late frame, and its end is told after the late frames. In the last row "n" is created and
    // shown at once, but its first frame waits for the next round.
    const Case cases[] = {
        {"frame", [](GameObject& a, GameObject&) { a.Destroy(); },
         "a:frame b:frame c:frame b:late c:late a:hidden a:destroyed | b:frame c:frame b:late c:late "},
        {"frame", [](GameObject&, GameObject& b) { b.Destroy(); },
         "a:frame c:frame a:late c:late b:hidden b:destroyed | a:frame c:frame a:late c:late "},
        {"frame", [](GameObject&, GameObject& b) { b.Get<Teller>()->Destroy(); },
         "a:frame c:frame a:late c:late b:hidden b:destroyed | a:frame c:frame a:late c:late "},
        {"frame", [](GameObject&, GameObject& b) { b.SetActive(!b.Active()); },
         "a:frame b:hidden c:frame a:late c:late | a:frame c:frame a:late c:late "},
        {"late", [](GameObject&, GameObject&) { GameObject::Create("n").Add<Teller>(); },
         "a:frame b:frame c:frame a:late n:created n:shown b:late c:late "
         "| n:first a:frame b:frame c:frame n:frame a:late b:late c:late n:late "},
    };
    for (const Case& each : cases) {
        GameObject* objects[3] = {};
        for (int i = 0; i < 3; ++i) {
            objects[i] = &GameObject::Create(std::string(1, static_cast<char>('a' + i)));
            objects[i]->Add<Teller>();
        }
        // Gets the first frames over with, so that the expected texts hold nothing but what the
        // change causes.
        Loop::Frame(0);
        Told();
        Ref<Teller> teller = objects[0]->Get<Teller>();
        teller->when = each.when;
        teller->act = [&] {
            // Cleared before acting, so the change happens once and not again in the second frame.
            teller->when.clear();
            each.act(*objects[0], *objects[1]);
        };
        Loop::Frame(0);
        told += "| ";
        Loop::Frame(0);
        EXPECT_EQ(Told(), each.expected);
        while (!Objects::RunningScene().Tops().empty()) Objects::RunningScene().Tops().front()->Destroy();
        // The loop above ends only because Destroy() takes an object out of Tops() at once. This
        // frame then ends the objects for good, before the locals that `act` refers to go out of
        // scope.
        Loop::Frame(0);
        Told();
    }
}

// Each child moves itself to the end of its siblings while the list is being taken down. After "a"
// has moved, the order is b, c, a, and a walk that simply went on to the second place would pass
// over "b".
TEST(Objects, NobodyMissesTheirLastCallback) {
    GameObject& list = GameObject::Create("list");
    for (const char* name : {"a", "b", "c"}) {
        Teller& teller = GameObject::Create(name, &list).Add<Teller>();
        teller.when = "hidden";
        teller.act = [&teller] { teller.Object().MoveLast(); };
    }
    Loop::Frame(0);
    Told();
    list.Destroy();
    Loop::Frame(0);
    EXPECT_EQ(Told(), "a:hidden a:destroyed b:hidden b:destroyed c:hidden c:destroyed ");
}

// Takes something along when its memory is given back.
class Leader : public Component {
public:
    ~Leader() override {
        // The reference is empty if the follower went first, so it is checked before use.
        if (follower) follower->Destroy();
    }
    Ref<GameObject> follower;
};
DESCRIBE(Leader, Component) {}

TEST(Objects, DestructorsMayDestroyOthers) {
    std::vector<Ref<GameObject>> followers;
    for (int i = 0; i < 9; ++i) {
        GameObject& object = GameObject::Create("leader");
        followers.push_back(&GameObject::Create("f"));
        followers.back()->Add<Teller>();
        object.Add<Leader>().follower = followers.back();
        // Odd rounds give up the whole object and even ones just the component, so the destructor
        // is reached both ways.
        if (i % 2)
            object.Destroy();
        else
            object.Get<Leader>()->Destroy();
    }
    // Frees the leaders, whose destructors give up the followers in the middle of that clean-up.
    // The followers' own end must then come in the next frame.
    Loop::Frame(0);
    Told();
    Loop::Frame(0);
    // The 24 characters cover one whole farewell, 9 + 12, and the 3 that begin the next. No frame
    // callback may come before them.
    EXPECT_EQ(Told().substr(0, 24), "f:hidden f:destroyed f:h");
    for (const Ref<GameObject>& follower : followers) EXPECT_FALSE(follower);
}

TEST(Objects, AFailingCallbackEndsAlone) {
    Faults::Expect("Teller::OnFrame");
    Faults::Expect("Talker::Rename");
    LogCapture log;
    for (const char* name : {"a", "b"}) {
        Teller& teller = GameObject::Create(name).Add<Teller>();
        teller.when = "frame";
        // Using an empty reference raises an error, which must end this callback and nothing else:
        // "b" still gets its frame, and both get their late frame.
        teller.act = [] { Ref<GameObject>()->Destroy(); };
    }
    Loop::Frame(0);
    EXPECT_EQ(Told(), "a:created a:shown b:created b:shown a:first b:first a:frame b:frame a:late b:late ");
    ASSERT_EQ(log.Count(Log::Level::Error), 2u);
    EXPECT_TRUE(log.Contains("Teller::OnFrame of 'b'"));

    GameObject& leaver = *Objects::Find("a");
    // `when` is still "frame", so this runs in the next OnFrame. The object gives itself up and
    // then throws, and the message must still be able to name it.
    leaver.Get<Teller>()->act = [&] {
        leaver.Destroy();
        throw GameError("on the way out");
    };
    Loop::Frame(0);
    EXPECT_TRUE(log.Contains("Teller::OnFrame of 'a': on the way out"));

    // Whoever sends a message goes on, too.
    GameObject& listener = GameObject::Create("listener");
    listener.Add<Talker>();
    // 7 is no string, so the call fails, but Send() still answers true because a receiver for that
    // name was found.
    EXPECT_TRUE(listener.Send("Rename", 7));
    EXPECT_TRUE(log.Contains("Talker::Rename of 'listener'"));
}

TEST(Objects, ComponentsAreFoundByClassBaseAndInterface) {
    Faults::Expect("can't get a NoSuchThing");
    GameObject& top = GameObject::Create("top");
    GameObject& hidden = GameObject::Create("hidden", &top);
    GameObject& shown = GameObject::Create("shown", &top);
    hidden.SetActive(false);
    Talker& first = hidden.Add<Talker>();
    Ref<Component> second = shown.Add("Talker");
    Quiet& third = shown.Add<Quiet>();

    EXPECT_EQ(shown.Get<Speaker>()->Speak(), "hello");
    // Inactive objects count unless `false` is passed, so the Talker below "hidden" comes first;
    // the next line skips it and gets the one on "shown".
    EXPECT_EQ(top.GetBelow<Quiet>(), &first);
    EXPECT_EQ(top.GetBelow<Quiet>(false), static_cast<Quiet*>(dynamic_cast<Talker*>(second.Get())));
    EXPECT_EQ(top.GetAllBelow<Quiet>().size(), 3u);
    // Get() looks at the object itself and not below it.
    EXPECT_FALSE(top.Get<Quiet>());
    third.Destroy();
    // The component given up is left out of searches at once; Components() is looked at only after
    // the frame that removes it.
    EXPECT_EQ(top.GetAllBelow<Quiet>().size(), 2u);
    EXPECT_EQ(shown.GetAll<Quiet>().size(), 1u);
    Loop::Frame(0);
    EXPECT_EQ(shown.Components().size(), 1u);

    LogCapture log;
    EXPECT_FALSE(shown.Add("NoSuchThing"));
    EXPECT_TRUE(log.Contains("NoSuchThing"));
    EXPECT_TRUE(shown.Send("Rename", std::string("new")));
    EXPECT_EQ(shown.Name(), "new");
    EXPECT_FALSE(shown.Send("Unknown"));
}

TEST(Objects, ACloneRefersToItselfWhereItsOriginalDid) {
    GameObject& outside = GameObject::Create("outside");
    GameObject& original = GameObject::Create("original");
    GameObject& part = GameObject::Create("part", &original);
    part.SetLocalPosition({1, 2, 3});
    Teller& teller = part.Add<Teller>();
    Quiet& quiet = original.Add<Quiet>();
    quiet.number = quiet.unbound = 5;
    quiet.friendOf = &part;
    quiet.teller = &teller;
    // One reference to itself and one to the outside: the copy must turn the first to itself and
    // leave the second as it is.
    quiet.list = {&quiet, outside.Add("Quiet")};
    Told();

    GameObject& clone = original.Clone({.position = Vec3(10, 0, 0)});
    EXPECT_EQ(Told(), "part:created part:shown ");
    Ref<Quiet> copy = clone.Get<Quiet>();
    EXPECT_EQ(copy->number, 5);
    EXPECT_EQ(copy->unbound, 1);
    EXPECT_EQ(copy->friendOf, clone.Child("part"));
    // The clone stands at x = 10 and its part keeps the local place (1, 2, 3), which makes (11, 2,
    // 3).
    EXPECT_EQ(copy->teller->Object().Position(), Vec3(11, 2, 3));
    EXPECT_EQ(copy->list[0], copy);
    EXPECT_EQ(copy->list[1], outside.Get<Quiet>());

    GameObject& hidden = original.Clone({.parent = &clone, .hidden = true});
    // A hidden copy is made without callbacks, so it can still be changed before OnCreated; they
    // come with SetActive(true).
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(clone.ChildAt(1).Name(), hidden.Name());
    hidden.SetActive(true);
    EXPECT_EQ(Told(), "part:created part:shown ");

    // Nothing of such a copy is left behind either.
    clone.Destroy();
    // The parent has been given up but no frame has passed, so it is still there to be asked and
    // must be refused.
    EXPECT_THROW(original.Clone(&clone), GameError);
}

} // namespace
