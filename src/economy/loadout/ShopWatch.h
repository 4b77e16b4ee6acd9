#pragma once

// Keeps one of the titan shops' lists fresh for a screen: the server sends a digest of each list by itself, and the
// list only to whoever asks.
//
//     Listen(shop.Digest(), [this] { shop.OnDigest(); });
//     shop.OnOpened();

#include "protocol/Messages.h"
#include "protocol/ProxyModelIndex.h"

#include <optional>
#include <string>

namespace varno {

class ShopWatch {
public:
    explicit ShopWatch(pb::TFxShopENUM shop) : shop(shop) {}

    ProxyModelIndex::Id Digest() const;
    // Always asks, and says whether the list is needed.
    void OnOpened();
    // Asks only for a list that has changed.
    void OnDigest();

private:
    // True when it is another than the last one seen.
    bool TakeDigest();

    pb::TFxShopENUM shop;
    std::optional<std::string> cachedMd5;
};

} // namespace varno
