#include "engine/base/Retire.h"

#include <vector>

namespace engine {

namespace {
std::vector<std::shared_ptr<void>>& Retired() {
    static auto* retired = new std::vector<std::shared_ptr<void>>;
    return *retired;
}
} // namespace

void KeepUntilEndOfFrame(std::shared_ptr<void> object) { Retired().push_back(std::move(object)); }

void FreeRetired() {
    // What is freed may retire others; they go with the next frame.
    std::vector<std::shared_ptr<void>> now = std::move(Retired());
    Retired().clear();
}

} // namespace engine
