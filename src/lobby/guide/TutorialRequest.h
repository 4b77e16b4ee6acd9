#pragma once

// The wish for a tutorial, from the chooser until its match is loaded or has come to nothing. That on foot is a mode of
// its own. That for the titan is an ordinary titan match, over which this lays the overlay.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"

namespace varno {

class TutorialRequest final : public Singleton<TutorialRequest> {
public:
    void Send(bool isTitan);

private:
    void UnInit() override;
    void OnStatusUpdate();

    Subscriptions subscriptions;
    bool wasQueued = false;
};

} // namespace varno
