#pragma once

#include <cstdint>
#include <optional>
#include <span>

namespace varno {

class AbstractConnector;
class Packet;

// Looks at all that a connector receives and sends, before anybody else does. AddPlugin makes one for its connector.
class MessagePluginBase {
public:
    virtual ~MessagePluginBase() = default;

    // True when this has dealt with a received packet: nobody else is told.
    virtual bool Process(Packet& packet) { return false; }
    // How many bytes of `data` the packet has become; none to leave it to the connector.
    virtual std::optional<size_t> ProcessBeforeSent(const Packet& packet, std::span<uint8_t> data) { return {}; }

protected:
    // It outlives its plugins.
    AbstractConnector* conn = nullptr;

private:
    friend AbstractConnector;
};

} // namespace varno
