#pragma once

// What the host himself has done in a titan match. A touch opens the table of scores.

#include "ui/UIComponent.h"

namespace varno {

class BattleSoloScoreWidget final : public UIComponent {
public:
    enum class EWidget { DestroyCountText, KillCountText, ScoreText };

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateCounts();
};

} // namespace varno
