#pragma once

#include <string>
#include <string_view>

namespace varno {

// What is not the same wherever the game is published: addresses, the name in the store. Stands in
// content/deployment.yaml, or in the file that a build names in its place.
class Deployment {
public:
    static constexpr const char* file = "deployment.yaml";

    // Empty, and a line in the log, when it is not written there.
    static const std::string& Get(std::string_view name);
};

} // namespace varno
