#pragma once

// The month card: what it brings, how long it still runs, and the gold that waits. It is bought and renewed in the
// store. MonthCardPanelOpenEx opens it where there is no lobby to return to.

#include "core/time/LocalTime.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ModelStage;

class MonthCardPanel final : public UIBase<MonthCardPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::MonthCardPath;
    static constexpr Event openedBy = EventID::MonthCardPanelOpen;
    enum class EWidget {
        ReturnBtn,
        RemainTime,
        RewardObj,
        GoldGetDesc,
        GoldNum,
        GetBtn,
        BuffOneDesc,
        BuffTwoDesc,
        RenewTime,
        PriceReal,
        PriceDiscount,
        RenewBtn,
        BuyBtn,
        Line,
        TimeContain,
        GetDiscText
    };

    // So that what opens over it lies over its model too.
    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void PanelOpen();
    void PanelOpenEx();
    void RefressPanelUI();
    void UpdateUI();
    void StartClocks(int32_t total);
    void ShowTimes();
    void ClickReturn();
    void ClickBuy();

    Row<fbs::Mvp> mvpReal;
    Row<fbs::Mvp> mvpDiscount;
    Ref<ModelStage> stage;
    int32_t timeReal = 0; // the server's time, from which the two clocks run
    LocalTime timeDataDiscount;
    LocalTime timeDataGet;
    float timeChange = 0;
    bool isBuy = false; // the card that comes next is worth a notice
    bool bReturnCache = true;
};

} // namespace varno
