// The way to shout, for a player who has a team.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

class BattleTalkConsoleWidget final : public UIComponent {
public:
    enum class EWidget { TalkPanel, TalkBtn };

private:
    bool Init() override;
};

} // namespace varno
