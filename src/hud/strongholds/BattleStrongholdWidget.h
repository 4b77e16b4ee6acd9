#pragma once

// All strongholds in a row at the top of the screen.

#include "ui/UIComponent.h"

namespace varno {

class BattleStrongholdWidget final : public UIComponent {
public:
    enum class EWidget { Group };

private:
    bool Init() override;
};

} // namespace varno
