/*
 * Keeps a list of reserved callbacks beside the delegate, and Clear compares the two.
 */
#include "proxymodel/ProxyModelUpdateListener.h"

#include <algorithm>

namespace varno {

void ProxyModelUpdateListener::Reserve(const ProxyModelEventHandler& callback) {
    // An empty callback or one already listed is ignored, so reserving twice still takes a single
    // Unreserve to undo.
    if (callback && std::ranges::count(_reserved_callback_list, callback) == 0) {
        _reserved_callback_list.push_back(callback);
    }
}

void ProxyModelUpdateListener::Unreserve(const ProxyModelEventHandler& callback) {
    std::erase(_reserved_callback_list, callback);
}

void ProxyModelUpdateListener::Clear() {
    BubbleEventHandler.RemoveIf([this](const ProxyModelEventHandler& callback) {
        return std::ranges::count(_reserved_callback_list, callback) == 0;
    });
}

} // namespace varno
