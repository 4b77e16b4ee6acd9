#pragma once

#include <string>
#include <string_view>

namespace engine {

// An address taken apart, for http, https, ws and wss.
struct Url {
    bool secure = false;
    std::string authority; // host and port as they were written
    std::string host;      // empty when it is no such address
    std::string port;
    std::string target; // path and query, "/" at least

    static Url Read(std::string_view text);
};

} // namespace engine
