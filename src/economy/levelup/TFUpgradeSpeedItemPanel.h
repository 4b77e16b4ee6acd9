#pragma once

// The player picks an item that shortens the running level-up, and how many of it to use.

#include "economy/levelup/UpgradeClock.h"
#include "engine/time/Routine.h"
#include "ui/UIComponent.h"

#include <vector>

namespace varno {

class SimpleObjPool;
class TFCommonItemCell;

class TFUpgradeSpeedItemPanel final : public UIComponent {
public:
    enum class EWidget {
        NAME_TEXT,
        LV_TEXT,
        SPEEDUP_BTN,
        CANCEL_BTN,
        REMAINTIME_TEXT,
        REMAINTIME_PROCESS,
        SPEEDTIME_TEXT,
        SPEEDTIME_SLIDER,
        SPEEDTIME_ADD,
        SPEEDTIME_MINUS,
        SPEEDTIME_COUNT,
        SPEEDITEMPANEL_ROOT,
        IMG_ICON,
        CLOSE_BTN,
        Empty
    };

    static void Open();
    // For a LevelUpSlotENUM.
    static bool HaveSpeedItem(int32_t tt) { return !SpeedItemsFor(tt).empty(); }

    void OnFrame() override { clock.Show(); }

private:
    struct SpeedItemCtx {
        int32_t rid = 0;
        int32_t count = 0; // owned
        int32_t time = 0;  // seconds that one saves
        int32_t title = 0;
    };

    // The shortest first.
    static std::vector<SpeedItemCtx> SpeedItemsFor(int32_t slotKind);

    bool Init() override;
    void RegisterListener() override;
    void InitData();
    void AutoFindSuitableSpeedItem();
    void SpeedItemClick(size_t index);
    int32_t speedItemCount() const { return RoundToInt(mSpeedTimeSlider->Value()); }
    void RefreshSpeedItemSlider();
    void OnSpeedBtnClicked();
    void OnRecieveSpeedItem();
    Routine FindAgainNextFrame();
    void RecieveFinish();
    void OnReturnBtnClicked();

    UpgradeClock clock;
    // Holds how many are to be used.
    Ref<Slider> mSpeedTimeSlider;
    Ref<SimpleObjPool> mObjectPool;
    std::vector<SpeedItemCtx> mSpeedItemCtxList;
    std::vector<Ref<TFCommonItemCell>> mSpeedItemCells;
    // Its rid is 0 when there is none.
    SpeedItemCtx chosen;
};

} // namespace varno
