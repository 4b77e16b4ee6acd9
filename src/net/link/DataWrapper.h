#pragma once

#include "net/link/Packet.h"
#include "net/link/TransportOptions.h"

namespace varno {

// One message in the form in which it travels: received and not yet read, or written and not yet sent.
class DataWrapper final : public AbstractSmartObj {
public:
    static DataWrapper* New(std::span<const uint8_t> data);

    std::span<const uint8_t> data() const { return std::span(sharedBuffer->buffer).first(length); }

    // Of the transport.
    uint8_t command = 0;
    // How it is to be sent.
    TransportOptions userdata;
    // What it was written from. Goes back together with this.
    Packet* packetObj = nullptr;

    void OnRelease() override;

private:
    SharedBuffer* sharedBuffer = nullptr;
    size_t length = 0;
};

} // namespace varno
