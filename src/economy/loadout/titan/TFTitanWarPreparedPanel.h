#pragma once

// One titan at a time, standing in the hangar: its figures, skills, chips and weapons, and what the player can do with
// it. He pages through all there are.

#include "core/events/EventID.h"
#include "economy/loadout/LoadoutPage.h"
#include "economy/loadout/items/TFTitan.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class TFTitanWarPreparedPanel final : public LoadoutPage {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::titanPreparedPath;
    static constexpr Event openedBy = EventID::TitanPreparedOpen;
    enum class EWidget {
        returnBtn,
        mainWeapone,
        subWeapone,
        TitanInfo,
        Chips,
        Skills,
        Weakness,
        BtnContain,
        PrewBtn,
        NextBtn,
        WaferDescWidget,
        BottomGrid
    };

    TFTitanWarPreparedPanel();
    void SetActive(bool isActive) override;
    void Close() override;

    void ClickMainWeapone() { OpenWeapons(0); }
    void ClickSubWeapone() { OpenWeapons(1); }
    void ClickChips();

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowSelect();
    void OpenWeapons(int32_t slot);
    void ClickWeakness();
    void ChangeModel(bool isRootInFront);

    Shared<TFTitan> titan;
};

} // namespace varno
