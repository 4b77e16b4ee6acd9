#pragma once

// Gold for real money. The server names its list by a digest, and the list is fetched only when that is a new one.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

#include <optional>
#include <string>

namespace varno {

class RechargeContainerPanel;

class RechargePanel final : public UIBase<RechargePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::rechargePanelPath;
    static constexpr Event openedBy = EventID::RechargePanel_Opened;
    enum class EWidget { GridContainer, BtnBack, Num, AdvBtn, FirstRecharge, Empty };

    void Refress() override;
    void SetActive(bool isActive) override;
    void Close() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;
    void OpenRechargePanel();
    void UpdateMd5();
    void OnListReceived();
    void RefressList();
    void OnFirstRechargeUpdate();
    void ShowGoldHeld();

    Ref<RechargeContainerPanel> grid;
    // Of the list that is shown.
    std::optional<std::string> cachedMd5;
};

} // namespace varno
