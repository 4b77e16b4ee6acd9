#pragma once

// The strongholds on a map or on the compass.

#include "hud/map/marks/BattleMapBaseSignalMark.h"
#include "hud/map/marks/BattleMapPlayerSignalWidget.h"

namespace varno {

class BattleStrongholdCell;

// Its id is the stronghold's uid, and its index gives the letter.
class BattleStrongholdSignalMark final : public BattleMapBaseSignalMark {
public:
    void OnLateFrame() override;

private:
    bool Init() override;
    void OnIdUpdate() override;

    Ref<BattleStrongholdCell> cell;
};

class BattleMapStrongholdSignalWidget final : public BattleMapBaseSignalWidget {
    bool Init() override;
};

} // namespace varno
