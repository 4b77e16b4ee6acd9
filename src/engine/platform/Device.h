#pragma once

// The device that the game runs on, as it tells about itself. Tests make it another one by writing to the fields.

#include <cstdint>
#include <functional>
#include <string>

namespace engine {

struct Device {
    enum class Network { None, Local, Carrier };

    // The same at every start. It is a guest's whole login: never in a log line.
    std::string uniqueId;
    // False when the disk is full or read-only: the next start has another id.
    bool keepsId = true;
    std::string model;
    // Empty until there is a picture; set by whoever draws it.
    std::string graphics;
    int32_t memory = 0; // in MB
    int32_t cores = 0;
    int32_t clock = 0; // in MHz, 0 when the device keeps it to itself
    // How it is connected at this moment.
    std::function<Network()> network;
};

Device& ThisDevice();

} // namespace engine
