#pragma once

// The ring of what a chest may hold. Its button sends the light round to a cell by chance, and a digit key to the cell
// of that number.

#include "economy/roll/GacyaRollHandler.h"
#include "ui/UIComponent.h"

namespace varno {

class CountWidget;
class GacyaRollCell;
struct GacyaEventInfo;

class GacyaRollWidget final : public UIComponent {
public:
    enum class EWidget { CellGroupRoot, ExceptRoot, ExceptCount, GacyaBtn, ReturnBtn, ChipCount, BotRoot, Landed };

    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void Show(const Shared<GacyaEventInfo>& chest);
    void OnCellClicked(int32_t index);
    void OnGacyaBtnClicked();
    void StartRoll(int32_t target);
    void OnRollEnd(int32_t index);
    void OnReturnBtnClicked();

    std::vector<Ref<GacyaRollCell>> cells;
    Ref<CountWidget> exceptCount;
    GacyaRollHandler rollHandler;
    Shared<GacyaEventInfo> info;
};

} // namespace varno
