#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

// How the NotifyWidget on the same object behaves, as its template says.
class NotifyWidgetConfig final : public Component {
public:
    int32_t capacity = 1; // so many are shown at once
    bool usePrioritySort = false;
    // A new notice pushes out the oldest when there is no room; with sorting, only one that ranks above it.
    bool interrupt = false;
    float notifyInterval = 1; // seconds between two starts; 0 is one in each frame
    // All cells stay for visibleTime, whatever time they chose themselves.
    bool useConstTime = true;
    float visibleTime = 1;
    // A notice that says the same as the first one waiting is dropped.
    bool merge = false;
};

} // namespace varno
