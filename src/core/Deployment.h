#pragma once

#include <string>
#include <string_view>

namespace varno {

// What is not the same wherever the game is published: addresses, the name in the store. Stands in
// content/deployment.yaml.
class Deployment {
public:
    // Empty, and a line in the log, when it is not written there.
    static const std::string& Get(std::string_view name);
};

} // namespace varno
