/*
 * Looks up entry points by name in a shared library and remembers each address, so dlsym runs once
 * for each entry found.
 */
#include "net/spare/NativeLibrary.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <dlfcn.h>

namespace varno {

void* NativeLibrary::Find(const char* entry) {
    if (const auto known = entries.find(entry); known != entries.end()) return known->second;
    // A failed load leaves the handle null, so the next call tries again.
    if (!handle) handle = dlopen(file.c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!handle) throw engine::GameError(fmt::format("the library {} cannot be loaded: {}", file, dlerror()));
    void* address = dlsym(handle, entry);
    if (!address) throw engine::GameError(fmt::format("the library {} has no entry point {}", file, entry));
    return entries[entry] = address;
}

} // namespace varno
