#pragma once

#include "core/Engine.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateForCell.h"

#include <string>

namespace engine {
struct Sprite;
}

namespace varno {

// What lists show of a player. The unique id is the player's uid.
struct PlayerBase : TemplateForCell {
    void SetPortrait(const pb::PlayerPortraitDTO& portrait);
    // With its flag.
    void SetNation(int32_t to);

    int32_t gender = 0; // 0 is male
    Shared<engine::Sprite> country;
    int32_t nation = 0;
    std::string name;
};

} // namespace varno
