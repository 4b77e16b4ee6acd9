#pragma once

#include "engine/object/GameObject.h"

namespace engine {

// The player's ears. Without any, sounds that have a place are not heard.
class AudioListener final : public Component {
public:
    // Of those that are shown, the one that came last. Null when there is none.
    static const AudioListener* Active();

    void OnShown() override;
    void OnHidden() override;
};

} // namespace engine
