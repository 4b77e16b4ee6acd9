/*
 * Checks a tree of and, or and not over numbered inputs that calls back when its overall result
 * changes. `Set` changes an input, the group works out the result, and `Owner` notes each call.
 * The tests also cover handles kept from before a `Resize`, a group given back from inside its own
 * callback, and indexes past the last input.
 */
#include "core/events/ConditionGroup.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

struct Owner : Trackable {
    void OnChanged(bool value) { heard += value ? "yes " : "no "; }
    std::string heard;
};

struct ConditionGroupTest : testing::Test {
    ConditionGroupTest() {
        group.Resize(5);
        group.OnValueChanged = {&owner, &Owner::OnChanged};
    }
    void Set(size_t index, bool value) { group.Item(index).SetValue(value); }
    Owner owner;
    ConditionGroup group;
};

TEST_F(ConditionGroupTest, TellsWhenTheResultChanges) {
    // Set before there is a root, so nothing is told. The first `Check` then tells the result, and
    // the second has nothing new.
    for (size_t index : {1, 0, 4, 2}) Set(index, true);
    group.SetRoot((group.Item(1) & group.Item(0) & group.Item(4) & group.Item(2)) | group.Item(3));
    EXPECT_EQ(owner.heard, "");
    group.Check();
    group.Check();
    Set(2, true);
    EXPECT_EQ(owner.heard, "yes ");
    Set(2, false);
    // The and-part is false already through input 2, so this is silent. Input 3 alone then makes
    // the whole true again.
    Set(0, false);
    Set(3, true);
    EXPECT_EQ(owner.heard, "yes no yes ");
}

TEST_F(ConditionGroupTest, IsFalseUntilAnInputChanges) {
    group.SetRoot(!group.Item(0) & group.Item(1));
    group.Check();
    Set(1, true); // nothing below the `!` has changed yet
    EXPECT_EQ(owner.heard, "");
    // Wakes the `!`, which is now false because its input is true, so the result stays false.
    // Setting the input back makes both sides true.
    Set(0, true);
    Set(0, false);
    EXPECT_EQ(owner.heard, "yes ");
}

// Only a handle that was kept over a Resize can name a node that is not made yet.
TEST_F(ConditionGroupTest, RefusesATreeThatWouldContainItself) {
    Faults::Expect("Condition is Duplicated");
    const Condition next = group.Item(0) & group.Item(1);
    Condition farOff = next;
    // Each `!` makes a further node, so `farOff` names a place eight nodes behind `next`.
    for (int i = 0; i < 8; ++i) farOff = !farOff;
    for (Condition old : {next, farOff}) {
        LogCapture log;
        group.Resize(5);
        group.OnValueChanged = {&owner, &Owner::OnChanged};
        // After the `Resize` the places are given out afresh. `next` was the first node after the
        // inputs, which is now the place of this very `|`.
        group.SetRoot(old | group.Item(0));
        Set(0, true);
        EXPECT_TRUE(log.Contains("Error : Condition is Duplicated!!!!"));
        EXPECT_EQ(owner.heard, "");
    }
    EXPECT_THROW(group.SetRoot(farOff), GameError);
}

TEST_F(ConditionGroupTest, MayBeGivenBackWhileItTells) {
    auto* lent = SmartReferencePool::Fetch<ConditionGroup>();
    lent->Resize(1);
    // Long enough to live on the heap, so that a callback destroyed too early would read freed
    // memory.
    std::string heard = "a text that is too long to be kept in place: ";
    lent->OnValueChanged = {&owner, [heard, lent, this](bool) {
                                // The group goes back to the pool in the middle of its own call.
                                // The captures are still read on the next line, so the callback
                                // must live until it returns.
                                PoolHandleExtension::Release(lent);
                                owner.heard = heard;
                            }};
    lent->SetRoot(lent->Item(0) | lent->Item(0));
    Condition item = lent->Item(0);
    item.SetValue(true);
    EXPECT_EQ(owner.heard, heard);

    // A handle to a group that was given back must throw and not reach whoever borrows the group
    // next.
    EXPECT_THROW(item.SetValue(true), std::exception);
}

TEST_F(ConditionGroupTest, ThereIsNoneOutsideTheInputs) {
    group.SetRoot(group.Item(4));
    EXPECT_FALSE(group.Item(4).IsNone());
    EXPECT_TRUE(group.Item(5).IsNone());
    EXPECT_THROW(Set(5, true), GameError);
    EXPECT_THROW(group.Item(0) & group.Item(5), GameError);
    // A none is accepted as the root, though setting or combining it throws.
    EXPECT_NO_THROW(group.SetRoot(group.Item(5)));
}

} // namespace
