#pragma once

#include "net/link/JovMessageHandler.h"

namespace varno {

// The kinds of transport. The game's links are all of kind 0.
class JovMHFactory {
public:
    enum EInitializerIndex { E_INIT_IDX_TCPCLIENT, E_INIT_IDX_RAKNET, num };

    // None for a kind that there is not.
    static std::shared_ptr<IMHInitializer> GetInitializer(int32_t index);
};

} // namespace varno
