#pragma once

// The screen of a running match: it carries the controls and displays, which then run on their own events, and steps
// back while the backpack, the scores or the result are read.

#include "core/events/ConditionGroup.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleMap;

class BattleMainPanel : public UIComponent, public IUpdatable {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/BattleMainPanel";
    enum class EWidget {
        CrossHair,
        HitEffectRoot,
        JoystickRoot,
        MonitorRoot,
        BattleRoot,
        AirRoot,
        WatchRoot,
        TalkRoot,
        DriveRoot,
        MiniMap,
        BigMap,
        NormalRoot,
        CrossHairRoot
    };

    // Also while it has stepped back: the zone's countdown and a planned jump do not wait for the backpack.
    void UpdateFloat(float deltaTime) override;

private:
    enum EShowConditionType : size_t { PackPanelClosed, InfoPanelClosed, SettlementNotReady, WatchStart, Alive, Count };

    bool Init() override;
    void RegisterListener() override;
    void InitCondition();
    void Set(EShowConditionType condition, bool value) { activeCondition->Item(condition).SetValue(value); }

    Ref<BattleMap> miniMap, bigMap;
    Lent<ConditionGroup> activeCondition;
};

// The same with the controls of a titan match.
class BattleTitanMainPanel final : public BattleMainPanel {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/BattleMainPanel_Titan";
};

} // namespace varno
