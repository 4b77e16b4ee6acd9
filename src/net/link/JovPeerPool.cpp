/*
 * Keeps the message handlers in a ring of slots shared by the whole program, where a handle is the
 * index of a slot and so is used again later.
 */
#include "net/link/JovPeerPool.h"

#include "net/link/JovMHFactory.h"

namespace varno {

Shared<JovMessageHandler> JovPeerPool::createPeer(int32_t index, int32_t& handleUid) {
    auto& slot = s_peers[s_alloc_index];
    if (slot) {
        handleUid = -1;
        return nullptr;
    }
    slot = std::make_shared<JovMessageHandler>(JovMHFactory::GetInitializer(index));
    // Returns the old position and moves on: after slot 3 the next is 0.
    handleUid = std::exchange(s_alloc_index, (s_alloc_index + 1) % kMaxPeerCount);
    return slot;
}

Shared<JovMessageHandler> JovPeerPool::getPeer(int32_t handleUid) {
    return handleUid >= 0 && handleUid < kMaxPeerCount ? s_peers[handleUid] : nullptr;
}

void JovPeerPool::releasePeer(int32_t handleUid) {
    const auto peer = getPeer(handleUid);
    if (!peer) return;
    // Emptied before Close, so a listener that hears of the closing no longer finds this peer.
    s_peers[handleUid] = nullptr;
    peer->Close(true);
}

} // namespace varno
