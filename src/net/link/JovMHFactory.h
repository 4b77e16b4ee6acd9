#pragma once

#include "net/link/JovMessageHandler.h"

namespace varno {

// The kinds of transport. The game's links are all of kind 0; the other one lies in net/spare/ and adds itself.
class JovMHFactory {
public:
    enum EInitializerIndex { E_INIT_IDX_TCPCLIENT, E_INIT_IDX_RAKNET, num };

    // None for a kind that there is not.
    static std::shared_ptr<IMHInitializer> GetInitializer(int32_t index);

    // At the program's start, as a static value: `const JovMHFactory::Kind kind(index, initializer);`
    struct Kind {
        Kind(EInitializerIndex index, std::shared_ptr<IMHInitializer> initializer);
    };

private:
    static std::array<std::shared_ptr<IMHInitializer>, num>& Factories();
};

} // namespace varno
