#pragma once

// The bar at the top of a titan match: the clock between the two sides. A touch opens the table of scores.

#include "ui/UIComponent.h"

namespace varno {

class BattleTitanTeamWidget final : public UIComponent {
public:
    enum class EWidget { Btn, TimeWidget, LeftWidget, RightWidget };

private:
    bool Init() override;
};

class BattleTitanSceneTimeWidget final : public UIComponent {
public:
    enum class EWidget { Time };

private:
    void RegisterListener() override;
    void OnEndOfInit() override { UpdateTimeText(); }
    void UpdateTimeText();
};

} // namespace varno
