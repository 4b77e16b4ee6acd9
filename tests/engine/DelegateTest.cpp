/*
 * Checks lists of callbacks, single callbacks and references that notice when their object is
 * gone. A callback is tied to an owner, and after the owner's end it is skipped instead of called.
 * The cases cover the order of calls, which entries count as equal, and what happens when entries,
 * owners or the list itself vanish during a call. The receivers write down what they hear, so both
 * the number and the order of calls can be compared.
 */
#include "engine/base/Delegate.h"

#include <gtest/gtest.h>

#include <string>

using namespace engine;

namespace {

struct Receiver : Trackable {
    void Hear(int32_t number) { heard += std::to_string(number) + " "; }
    void HearText(const std::string& text) { heard += text + " "; }
    void HearConst(int32_t) const {}
    std::string heard;
};

TEST(Delegate, CallsInOrderAndRemovesTheLastEqualEntry) {
    Receiver first, second;
    Delegate<int32_t> event;
    event.Add(&first, &Receiver::Hear);
    event.Add(&second, &Receiver::Hear);
    // The same callback may stand in the list twice and is then called twice. Remove takes one
    // entry at a time, so after the first removal the number 2 is heard once.
    event.Add(&first, &Receiver::Hear);
    event(1);
    EXPECT_EQ(first.heard, "1 1 ");
    EXPECT_EQ(second.heard, "1 ");

    EXPECT_TRUE(event.Remove(&first, &Receiver::Hear));
    EXPECT_FALSE(event.Remove(&first, &Receiver::HearConst));
    event(2);
    EXPECT_EQ(first.heard, "1 1 2 ");
    EXPECT_TRUE(event.Remove(&first, &Receiver::Hear));
    EXPECT_FALSE(event.Remove(&first, &Receiver::Hear));
    EXPECT_EQ(event.Count(), 1u);
}

TEST(Delegate, ABaseClassAndItsHeirMeanTheSameCallback) {
    struct Heir : Receiver {
    } heir;
    Delegate<int32_t> event;
    // Added through the base and removed through the heir, the two pointers have different types
    // but must be taken for the same receiver.
    event.Add(static_cast<Receiver*>(&heir), &Receiver::Hear);
    EXPECT_TRUE(event.Remove(&heir, &Receiver::Hear));
}

TEST(Delegate, ALambdaIsEqualToItsCopiesOnlyAndDiesWithItsOwner) {
    auto owner = std::make_unique<Receiver>();
    int32_t sum = 0;
    auto add = [&sum](int32_t number) { sum += number; };
    // Two callbacks made from the same lambda are different entries, since only a copy of the
    // callback itself is equal to it. That is why other cannot remove one, but copy can.
    Callback<int32_t> one(owner.get(), add), other(owner.get(), add), copy = one;
    Delegate<int32_t> event;
    event.Add(one);
    EXPECT_FALSE(event.Remove(other));
    event(3);
    EXPECT_TRUE(event.Remove(copy));
    event.Add(one);
    event.Add(other);
    owner.reset();
    event(4);
    EXPECT_EQ(sum, 3);
    // The entries of the dead owner are neither called, so the sum stays 3, nor left in the list
    // after the call.
    EXPECT_TRUE(event.Empty());
    one(5); // a single callback knows it too
    EXPECT_EQ(sum, 3);
}

TEST(Callback, MayGiveUpItsOwnPlaceWhileItRuns) {
    Receiver owner;
    Callback<> once;
    // The assignment in the lambda gives up the callback that is just running. What it captured
    // must live until it returns, or word would be read after its end. The second call finds an
    // empty callback and does nothing.
    once = {&owner, [&, word = std::string("still here")] {
                once = {};
                owner.HearText(word);
            }};
    once();
    once();
    EXPECT_EQ(owner.heard, "still here ");
}

// Whatever a receiver does to the list or to others, the call that is under way goes on over the list as it was.
TEST(Delegate, TheListMayChangeDuringACall) {
    struct Meddler : Trackable {
        void Hear() {
            heard++;
            if (event) {
                // In the first call the list is the meddler and the victim. One entry is removed
                // and two are added, but the call goes on over the old list, so the meddler hears
                // once. The second call finds both new entries, which brings heard to 3.
                event->Remove(this, &Meddler::Hear);
                event->Add(this, &Meddler::Hear);
                event->Add(this, &Meddler::Hear);
            }
            victim.reset();
            if (last) event = nullptr;
        }
        Delegate<>* event = nullptr;
        std::unique_ptr<Receiver> victim = std::make_unique<Receiver>();
        bool last = false;
        int heard = 0;
    };
    auto event = std::make_unique<Delegate<>>();
    Meddler meddler;
    meddler.event = event.get();
    bool victimHeard = false;
    event->Add(&meddler, &Meddler::Hear);
    // Added after the meddler, so its owner dies before its turn comes.
    event->Add(Callback<>(meddler.victim.get(), [&victimHeard] { victimHeard = true; }));
    (*event)();
    EXPECT_EQ(meddler.heard, 1);
    EXPECT_FALSE(victimHeard);
    (*event)();
    EXPECT_EQ(meddler.heard, 3);

    // The list itself may go while it is called.
    Receiver end;
    // The handler empties the owning pointer while the call runs, so the call has to go through a
    // plain one. It may not be used after that call.
    Delegate<>* raw = event.get();
    raw->Clear();
    raw->Add(Callback<>(&end, [&event] { event.reset(); }));
    raw->Add(&meddler, &Meddler::Hear);
    // The list is gone by the time the meddler hears, so it must not hold on to it.
    meddler.event = nullptr;
    (*raw)();
    EXPECT_EQ(meddler.heard, 4);
}

TEST(Ref, IsFalseAndThrowsOnceTheObjectIsGone) {
    auto object = std::make_unique<Receiver>();
    // The copy watches the object for itself: both become false at its end, and using one then
    // throws instead of reaching into freed memory.
    Ref<Receiver> ref = object.get(), copy = ref;
    ref->Hear(1);
    object.reset();
    EXPECT_FALSE(ref);
    EXPECT_EQ(copy, nullptr);
    EXPECT_EQ(copy, Ref<Receiver>());
    EXPECT_THROW(copy->Hear(2), GameError);
}

} // namespace
