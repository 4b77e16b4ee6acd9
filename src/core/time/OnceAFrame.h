#pragma once

// For what is costly and asked for often: however many changes a frame brings, it is done once, and still in that
// frame.
//
//     OnceAFrame rebuild{this, &FriendContainer::Rebuild};
//     subscriptions.Follow(ProxyModelIndex::SNSDataPM_friends, this, [this] { rebuild.Ask(); });

#include "core/time/Scheduler.h"

#include <limits>

namespace varno {

class OnceAFrame final : public Trackable {
public:
    template<class Receiver> OnceAFrame(Receiver* receiver, void (Receiver::*work)()) : work(receiver, work) {}

    void Ask() {
        // Without a delay it would be done at once.
        constexpr float soon = std::numeric_limits<float>::min();
        if (!std::exchange(isAsked, true)) Scheduler::Schedule(soon, {this, &OnceAFrame::DoNow});
    }
    // For who can't wait. Nothing happens unless it was asked for.
    void DoNow() {
        if (std::exchange(isAsked, false)) work();
    }

private:
    Callback<> work;
    bool isAsked = false;
};

} // namespace varno
