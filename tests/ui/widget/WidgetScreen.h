#pragma once

#include "engine/play/Play.h"
#include "engine/ui/Text.h"
#include "support/SamplesContent.h"
#include "support/Windows.h"

#include <gtest/gtest.h>

// The gallery of widgets, with nobody yet who looks after them.
class WidgetScreen : SamplesContent, protected TestWindows {
public:
    WidgetScreen() {
        window = manager.CreateWindow("Gallery/Widgets", false);
        engine::Play::Frame() = [] { Frame(1.0 / 60); };
        Frame(0);
    }
    ~WidgetScreen() { EXPECT_TRUE(log.Lines().empty()) << log.Lines().front().text; }

    // The widget on an object of the window, which gets one if it has none.
    template<class T> T& Find(std::string_view path) { return *engine::Play::Find(path).GetOrAdd<T>(); }
    template<class T, class... Args> T& Start(std::string_view path, Args&&... args) {
        T& widget = Find<T>(path);
        widget.Initialize(window, std::forward<Args>(args)...);
        return widget;
    }
    const std::string& TextOf(std::string_view path) { return Find<engine::Text>(path).String(); }
    // The children that are to be seen, by name.
    static std::string Shown(const engine::GameObject& parent) {
        std::string names;
        for (const engine::GameObject* child : parent.Children()) {
            if (child->Active()) names += (names.empty() ? "" : " ") + child->Name();
        }
        return names;
    }

    static void Frame(double seconds) {
        varno::UIWindowManager::instance().Update(static_cast<float>(seconds));
        engine::Loop::Frame(seconds);
    }

    engine::Ref<varno::UIWindow> window;
};
