#pragma once

// Plays the game like somebody who sees the screen and has fingers and a keyboard, for tests and journeys. What it does
// goes the way that real touches and keys go, and it lets as many frames pass as a player would need.
//
// Objects are named by their path, of which any upper part may be left out: "Shop/Buy" is the first Buy somewhere below
// a Shop, in the window that is farthest in front. A GameError says why something can't be touched.

#include "engine/object/GameObject.h"

#include <functional>

namespace engine {

class Play {
public:
    static void Click(std::string_view path);
    static void Press(std::string_view path, int32_t touch = 1);
    static void Release(int32_t touch = 1);
    // In pixels of the picture, evenly over so many frames.
    static void Drag(Vec2 from, Vec2 to, int32_t frames = 10);
    static void Type(std::string text);
    // One of Key, or the letter of the key.
    static void Strike(int32_t key);
    static void Wait(double seconds);
    // A touch that comes too soon after the last one at the same place counts as a double touch (see PointerEvent.h).
    // All of these wait until theirs counts as meant.
    static void AwaitAttention(Vec2 place);

    // The middle of an object that a finger can get at.
    static Vec2 PlaceOf(std::string_view path);
    static GameObject& Find(std::string_view path);
    static bool IsCalled(const GameObject& object, std::string_view path);

    // How a frame passes: a sixtieth of a second, unless a script has other plans.
    static std::function<void()>& Frame();
};

} // namespace engine
