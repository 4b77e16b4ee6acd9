#pragma once

#include "proxymodel/ProxyModelUpdateEvent.h"

namespace varno {

// Those who want to hear of the changes under one id.
class ProxyModelUpdateListener {
public:
    using ProxyModelEventHandler = Callback<ProxyModelUpdateEvent>;

    Delegate<ProxyModelUpdateEvent> BubbleEventHandler;

    void Bubble(const ProxyModelUpdateEvent& bubbleEvent) const { BubbleEventHandler(bubbleEvent); }

    // Clear leaves the callbacks that are reserved. To reserve one does not add it.
    void Reserve(const ProxyModelEventHandler& callback);
    void Unreserve(const ProxyModelEventHandler& callback);
    void Clear();

private:
    std::vector<ProxyModelEventHandler> _reserved_callback_list;
};

} // namespace varno
