/*
 * Holds the single set of hooks, made on first use and never destroyed.
 */
#include "net/link/LinkHooks.h"

namespace varno {

LinkHooks& LinkHooks::Get() {
    static auto* hooks = new LinkHooks;
    return *hooks;
}

} // namespace varno
