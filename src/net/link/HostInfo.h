#pragma once

#include <cstdint>
#include <string>

namespace varno {

// Where a link leads, and who comes along it.
struct HostInfo {
    std::string ip; // or a name
    int32_t port = 0;
    std::string origin;
    std::string protocol;
    int32_t uid = 0;
    std::string token; // bytes, as the login gave them
    // A relay for battles far away. It is looked for and kept, but links lead to the server itself.
    std::string speedIp;
    int32_t speedPort = 0;
    bool isFromEUROPA = false;
};

} // namespace varno
