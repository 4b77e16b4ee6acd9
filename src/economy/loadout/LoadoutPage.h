#pragma once

// What the screens of the pilot and of the titan have in common: each is a page over the hangar, and keeps one shop's
// list fresh.

#include "economy/loadout/ShopWatch.h"
#include "ui/UIComponent.h"

namespace varno {

class LoadoutPage : public UIComponent {
public:
    void SetActive(bool isActive) override;

protected:
    explicit LoadoutPage(pb::TFxShopENUM shop) : shop(shop) {}

    void OnEndOfInit() override;
    void OpenPanel();

private:
    ShopWatch shop;
};

} // namespace varno
