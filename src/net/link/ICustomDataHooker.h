#pragma once

#include "net/link/DataWrapper.h"

namespace varno {

// Looks at what a connector receives before it is read.
class ICustomDataHooker {
public:
    virtual ~ICustomDataHooker() = default;
    // True when this has dealt with the message, and with the packet that it may have made of it: the connector goes on
    // as if it could not read it.
    virtual bool HookReceivedData(const DataWrapper& raw, Lent<Packet>& packet) = 0;
};

} // namespace varno
