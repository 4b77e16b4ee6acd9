/*
 * Lists the hooks as they are made, so that Unfilled can name those without a function.
 */
#include "core/Hooks.h"

namespace varno {

namespace {
std::vector<const HookBase*>& AllHooks() {
    static auto* all = new std::vector<const HookBase*>;
    return *all;
}
} // namespace

// Nothing takes a hook off the list again, so it must live as long as the list is used.
HookBase::HookBase(std::string_view name) : name(name) { AllHooks().push_back(this); }

std::vector<std::string_view> HookBase::Unfilled() {
    std::vector<std::string_view> names;
    for (const HookBase* hook : AllHooks()) {
        if (!hook->filled) names.push_back(hook->name);
    }
    return names;
}

} // namespace varno
