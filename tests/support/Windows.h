#pragma once

#include "engine/base/Log.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Templates.h"
#include "support/Frames.h"
#include "ui/UIWindowManager.h"

// Somewhere for screens to open, on a screen of 1920 x 1080 pixels, and their frames.
struct TestWindows {
    engine::Screen::Size screen = engine::TheScreen().size = {1920, 1080};
    engine::Ref<engine::GameObject> immortal = engine::Templates::Clone("Immortal");
    varno::UIWindowManager& manager = varno::UIWindowManager::instance();
    engine::LogCapture log;
};
