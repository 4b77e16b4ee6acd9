#pragma once

// Stands on whatever leads out of a screen: the back and close buttons of Widgets/, and the answers of a message box.
// Escape presses the foremost, as a finger would.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <string>

namespace varno {

class BackKey final : public Component {
public:
    // That a finger gets at; of several the one that came last. None when there is nothing to leave.
    static Ref<BackKey> Foremost();

    // Does so too, by its name in content/input.yaml.
    std::string input;

    void OnShown() override;
    void OnHidden() override;
    void OnFrame() override;

private:
    bool IsWithinReach() const;
    Vec2 Place() const;

    bool mayLeave = false; // as of the last frame
};

} // namespace varno
