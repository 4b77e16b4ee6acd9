#pragma once

// Values that every corner of the game needs.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "engine/platform/Screen.h"

#include <array>

namespace varno {

struct GlobalDefine {
    static constexpr int32_t MaxMemberCount = 4; // of a team
    static constexpr float SoundShowRate = 0.85f;

    static inline bool isFirstLogin = false;
    static inline bool isMouseMode = false;
    // Of the loaded battle scene, in metres.
    static inline Vec2 SceneLandSize{3000, 3000};

    static Vec2 ScreenCenter() {
        const Screen::Size size = TheScreen().size;
        return Vec2(size.width, size.height) * 0.5f;
    }

    static constexpr Color HostTextColor{1, 0.92156863f, 0.015686275f, 1};
    static constexpr Color EnemyColor{1, 0, 0, 1};
    // By place in the team.
    static constexpr std::array<Color, 5> TeamMemberColor{
        {{0, 1, 0, 1}, {1, 0, 0, 1}, {0, 0, 1, 1}, {1, 0.92156863f, 0.015686275f, 1}, {0, 1, 1, 1}}};
    // By quality of an item.
    static constexpr std::array<Color, 5> qualityColors{{{1, 1, 1, 1},
                                                         {1, 1, 1, 1},
                                                         {89 / 255.0f, 179 / 255.0f, 233 / 255.0f, 1},
                                                         {255 / 255.0f, 54 / 255.0f, 249 / 255.0f, 1},
                                                         {244 / 255.0f, 255 / 255.0f, 49 / 255.0f, 1}}};
};

} // namespace varno
