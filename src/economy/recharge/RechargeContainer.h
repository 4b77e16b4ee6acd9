#pragma once

// The packs of gold that real money buys: what the server offers, with the looks of the static data and the prices of
// the store. Says RefressRechargeList each time that the server has sent them.

#include "core/events/Subscriptions.h"
#include "engine/ui/Sprite.h"
#include "ui/list/TemplateModel.h"

#include <string>

namespace varno {

struct Recharge final : TemplateForCell {
    bool HasLocalMoney() const { return !localMoney.empty() && localMoney.find("default_") == localMoney.npos; }
    // The store's price, or else the server's.
    std::string MoneyStr() const;
    // The first purchase of each pack brings more.
    bool WasBought() const;

    float money = 0; // US dollars
    std::string localMoney;
    int32_t diamond = 0;    // the text of its title
    int32_t diamondNum = 0; // gold
    Shared<Sprite> icon;
    std::string LocalMoneyID; // in the store
    int32_t index = 0;        // in the server's order
};

class RechargeContainer final : public TemplateForContainer<RechargeContainer, Recharge> {
public:
    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    int32_t GetComparer(const Recharge& t1, const Recharge& t2) const override {
        return t1.diamondNum < t2.diamondNum ? -1 : t1.diamondNum > t2.diamondNum;
    }

private:
    void SetRecharge();

    Subscriptions subscriptions;
};

} // namespace varno
