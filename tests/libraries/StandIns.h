#pragma once

// What the stand-ins for the two native libraries were told, and what they will answer. No socket is opened and no file
// written: a test plays the other side.

#include "net/link/TransportOptions.h"
#include "net/spare/RakNetTypes.h"

#include <deque>
#include <string>
#include <vector>

struct UdpStandIn {
    static constexpr uint64_t server = 77;
    struct Datagram {
        std::vector<uint8_t> bytes; // the control byte first
        varno::TransportOptions how;
    };

    int32_t initialisations = 0;
    int32_t peers = 0;
    int32_t listsOut = 0;
    bool refusesToStart = false;
    bool connected = false;
    std::vector<std::string> dialled;
    std::vector<Datagram> sent;
    std::deque<std::vector<uint8_t>> waiting;
};
UdpStandIn& TheUdpStandIn();

// One line for each call.
std::vector<std::string>& RecorderCalls();
