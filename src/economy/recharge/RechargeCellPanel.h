#pragma once

#include "economy/recharge/RechargeContainer.h"
#include "ui/UICell.h"

namespace varno {

// A pack of gold. A touch anywhere on it goes to the store.
class RechargeCellPanel final : public UICellTemp {
public:
    enum class EWidget { Choose, Icon, Diamond, Btn, Cost };

    void SetCell(const ListItem& item) override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ShowGold();
    void Buy();

    Shared<Recharge> recharge;
};

} // namespace varno
