/*
 * Installs the rooms, then reports every hook still unfilled by its name.
 */
#include "core/Hooks.h"

#include "app/Install.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

TEST(Hooks, AllAreFilled) {
    InstallRooms();
    for (std::string_view name : HookBase::Unfilled()) ADD_FAILURE() << "nobody fills " << name;
}

} // namespace
