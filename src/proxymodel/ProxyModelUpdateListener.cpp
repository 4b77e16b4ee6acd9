#include "proxymodel/ProxyModelUpdateListener.h"

#include <algorithm>

namespace varno {

void ProxyModelUpdateListener::Reserve(const ProxyModelEventHandler& callback) {
    if (callback && std::ranges::count(_reserved_callback_list, callback) == 0) {
        _reserved_callback_list.push_back(callback);
    }
}

void ProxyModelUpdateListener::Unreserve(const ProxyModelEventHandler& callback) {
    std::erase(_reserved_callback_list, callback);
}

void ProxyModelUpdateListener::Clear() {
    Delegate<ProxyModelUpdateEvent> kept;
    for (const ProxyModelEventHandler& callback : _reserved_callback_list) {
        while (BubbleEventHandler.Remove(callback)) kept.Add(callback);
    }
    BubbleEventHandler = kept;
}

} // namespace varno
