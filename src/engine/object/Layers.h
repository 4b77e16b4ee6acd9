#pragma once

// The names of layers and tags, and which layers touch each other. All of it stands in content/layers.yaml.

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

class Layers {
public:
    // -1 when no layer has this name.
    static int32_t Find(std::string_view name);
    // One bit for each of the layers. An unknown name is logged and adds none.
    static uint32_t Mask(std::initializer_list<std::string_view> names);
    static constexpr uint32_t All = 0xFFFFFFFF;

    // Layers that don't touch pass through each other, and neither notices.
    static bool Touch(int32_t layer, int32_t other) { return TouchedBy(layer) >> other & 1; }
    // As a mask.
    static uint32_t TouchedBy(int32_t layer);

    static bool IsTag(std::string_view name);
};

} // namespace engine
