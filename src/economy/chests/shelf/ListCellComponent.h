#pragma once

#include "ui/UIBase.h"

namespace varno {

struct ListChest;

// A timed chest on its place. Once a second it shows the time that is left, and works out what it costs not to wait.
class ListCellComponent final : public UIBase<ListCellComponent> {
public:
    enum class EWidget { TimeText, ItemImg, OpenBtn, BtnText };

    // By the first band of GameConfig's timePrice that has these seconds between its bounds. Without one, the price
    // stays what it was.
    static void CalculateMoney(ListChest& chest, int32_t remain);

    void RefressChest(const Shared<ListChest>& shown);
    void OnFrame() override;

private:
    void RefressTime();

    Shared<ListChest> chest;
    float timeChange = 0;
};

} // namespace varno
