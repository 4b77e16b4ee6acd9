#pragma once

#include "net/link/JovMessageHandler.h"

namespace varno {

// The message handlers of all clients. Each has a slot, and its number is the handle.
class JovPeerPool {
public:
    static constexpr int32_t kMaxPeerCount = 4;

    // With a connector of this kind (see JovMHFactory). The slots are taken in turn: none, and the handle -1, when the
    // next one is in use, whatever the others are.
    static Shared<JovMessageHandler> createPeer(int32_t index, int32_t& handleUid);
    static Shared<JovMessageHandler> getPeer(int32_t handleUid);
    // Ends its link too.
    static void releasePeer(int32_t handleUid);

private:
    static inline std::array<Shared<JovMessageHandler>, kMaxPeerCount> s_peers;
    static inline int32_t s_alloc_index = 0;
};

} // namespace varno
