#pragma once

#include "ui/UIComponent.h"

namespace varno {

// Who is playing: picture, name and level. A touch asks for the player's card.
class HeadShotPanel final : public UIComponent {
public:
    enum class EWidget { MaleIcon, FemaleIcon, NameText, EXP };

private:
    bool Init() override;
};

} // namespace varno
