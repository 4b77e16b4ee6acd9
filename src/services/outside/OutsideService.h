#pragma once

// What other companies do for the game is reached through one small interface each, in this folder. A build for a
// store puts their libraries behind them, in InstallServices. Until then a stand-in answers.
//
//     AnalyticsService::Get().Event("StartMatch");
//     AdvertService::Use().failsToLoad = true; // a test takes a new stand-in, and makes it misbehave

#include "core/Engine.h"

namespace varno {

template<class Interface, class StandIn> class OutsideService : public Trackable {
public:
    virtual ~OutsideService() = default;

    static Interface& Get() { return slot ? *slot : Use(); }

    template<class Implementation = StandIn> static Implementation& Use() {
        auto* next = new Implementation;
        delete std::exchange(slot, next);
        return *next;
    }

private:
    static inline Interface* slot = nullptr;
};

} // namespace varno
