/*
 * Records the pairs of old and new value that a listened value hands to its listener, and compares
 * them with the changes made. SetValue stores and tells in one step; SetValueSilently leaves the
 * telling to ApplyChange.
 */
#include "core/events/ListenedValue.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

struct Listener : Trackable {
    void OnChanged(float before, float now) { heard.emplace_back(before, now); }
    std::vector<std::pair<float, float>> heard;
};

TEST(ListenedValue, TellsOfChangesThatCount) {
    Listener listener;
    ListenedValue<float> value(1);
    value.OnValueChanged.Add(&listener, &Listener::OnChanged);
    // A step of 0.0005 is too small: it is neither stored nor told, while 0.002 is.
    value.SetValue(1.0005f);
    EXPECT_EQ(value.Value(), 1);
    EXPECT_TRUE(listener.heard.empty());
    value.SetValue(1.002f);
    EXPECT_EQ(value.PreValue(), 1);

    value.SetValueSilently(3);
    value.ApplyChange();
    value.ApplyChange();
    value.SetValueSilently(3);
    value.ApplyChange();
    using Changes = std::vector<std::pair<float, float>>;
    // Three calls of ApplyChange give two notices, and both name 1.002 as the value before, though
    // 3 was set over 3.
    EXPECT_EQ(listener.heard, (Changes{{1, 1.002f}, {1.002f, 3}, {1.002f, 3}}));

    // NAN equals nothing, itself included, so both calls are heard: 3 + 2 = 5.
    value.SetValue(NAN);
    value.SetValue(NAN);
    EXPECT_EQ(listener.heard.size(), 5u);

    ListenedValue<float> unset;
    unset.OnValueChanged.Add(&listener, &Listener::OnChanged);
    unset.SetValue(0);
    unset.SetValue(0);
    EXPECT_EQ(listener.heard.size(), 6u);
}

TEST(ListenedValue, EveryListenerHearsTheChangeThatItWasCalledFor) {
    struct Correcting : Trackable {
        void OnChanged(const std::string& before, const std::string& now) {
            heard += before + ">" + now + " ";
            if (now == "rude") value.SetValue("kind");
        }
        ListenedValue<std::string> value{"old"};
        std::string heard;
    } names;
    names.value.OnValueChanged.Add(&names, &Correcting::OnChanged);
    names.value.OnValueChanged.Add(&names, &Correcting::OnChanged);
    // The first listener sets "kind" while "rude" is still being told, so both hear the inner
    // change first. The second then still gets old>rude, the change it was called for; its own
    // SetValue("kind") changes nothing and ends the recursion.
    names.value.SetValue("rude");
    EXPECT_EQ(names.heard, "old>rude rude>kind rude>kind old>rude ");
}

} // namespace
