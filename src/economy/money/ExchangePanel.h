#pragma once

// Offers the silver that a purchase lacks, for gold. When the silver has come, the purchase goes on by itself.
// CashCheckTools opens it.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ExchangePanel final : public UIBase<ExchangePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ExchangePanelPath;
    static constexpr Event openedBy = EventID::ExchangeOpen;
    enum class EWidget { Silver, Gold, BtnConfirm, BtnCancel, Close };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenExchange(int32_t silver, const Callback<>& purchase);
    void ShowPrice();
    void ClickConfirm();
    void ClickCancel();
    void Cash2Update();
    void OnReceivePlayerPm();
    void StopWaiting();

    Callback<> sucess;
    int32_t needSilver = 0; // the whole price
    int32_t needGold = 0;   // 0 while the server names no rate
    bool sendExchange = false;
};

} // namespace varno
