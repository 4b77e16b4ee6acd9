/*
 * Checks when the two kinds of singleton are made, ended and made again. The test classes write a
 * word into a shared text from `Init` and `UnInit`, and the tests compare that text with the
 * expected sequence. `MonoSingleton` also has to keep its object through a change of scene and to
 * adopt a component that already stands in one.
 */
#include "core/Singleton.h"
#include "core/MonoSingleton.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

// No test empties it, yet each expects just its own words. It has to be empty when a test starts,
// as it is when each test runs in its own process.
std::string told;

class Manager final : public Singleton<Manager> {
    // `instance()` has to return this very object while `Init` is still running; a second one made
    // here would show as "another".
    void Init() override { told += &instance() == this ? "init " : "another "; }
    void UnInit() override { told += &instance() == this ? "uninit " : "another "; }
};

TEST(Singleton, IsMadeWhenFirstAskedForAndAgainAfterItsEnd) {
    Manager::DestroyInstance();
    EXPECT_FALSE(Manager::HasInstance());
    EXPECT_EQ(&Manager::instance(), &Manager::GetInstance());
    Manager::CreateInstance();
    Manager::DestroyInstance();
    // Ending it twice, or before it was made as above, must do nothing: the text gains no second
    // "uninit".
    Manager::DestroyInstance();
    EXPECT_FALSE(Manager::HasInstance());
    Manager::CreateInstance();
    EXPECT_EQ(told, "init uninit init ");
}

class Director final : public MonoSingleton<Director> {
    void Init() override { told += &instance() == this ? "init " : "another "; }
    void UnInit() override {
        told += &instance() == this ? "uninit " : "another ";
        // Thrown after the word is written. The instance must be gone all the same, and a new one
        // must be possible.
        throw GameError("even then it is gone afterwards");
    }
};
DESCRIBE(Director, Component) {}

void LoadAnotherScene() {
    Scene& left = Objects::RunningScene();
    // The next scene runs before the old one is removed, and `left` was taken first because
    // `RunningScene` gives the new one from here on.
    Objects::SetRunningScene(Objects::AddScene("next"));
    Objects::RemoveScene(left);
}

TEST(MonoSingleton, StandsOnAnObjectOfItsOwnAndSurvivesSceneLoads) {
    Faults::Expect("Director::UnInit");
    Director& director = Director::instance();
    EXPECT_EQ(&Director::instance(), &director);
    EXPECT_EQ(director.Object().Name(), "Director");
    LoadAnotherScene();
    EXPECT_EQ(Objects::Find("Director"), &director.Object());

    LogCapture log;
    Director::DestroyInstance();
    Loop::Frame(0);
    EXPECT_FALSE(Director::HasInstance());
    EXPECT_FALSE(Objects::Find("Director"));
    Director::instance();
    EXPECT_TRUE(Objects::Find("Director"));
    EXPECT_EQ(told, "init uninit init ");
}

TEST(MonoSingleton, OneOfTheSceneIsAdoptedAndASecondOneIsLeftAlone) {
    Director& placed = GameObject::Create("placed").Add<Director>();
    Director& second = GameObject::Create("second").Add<Director>();
    EXPECT_EQ(&Director::instance(), &placed);
    second.Object().Destroy();
    Loop::Frame(0);
    EXPECT_EQ(&Director::instance(), &placed);
    // The second one never got `Init`, and its destruction caused no `UnInit` and did not unseat
    // the first.
    EXPECT_EQ(told, "init ");
    LoadAnotherScene();
    EXPECT_TRUE(Objects::Find("placed"));
}

} // namespace
