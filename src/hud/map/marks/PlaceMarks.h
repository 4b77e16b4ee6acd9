#pragma once

// The marks that stay at a place. Those of the players themselves are in BattleMapCursorSignalMark.h.

#include "hud/map/marks/BattleMapBaseSignalMark.h"

namespace varno {

// The middle of the next safe zone.
class BattleMapSafeSignalMark final : public BattleMapBaseSignalMark {
public:
    void OnLateFrame() override { PlaceInSight(); }

private:
    void RegisterListener() override;
};

// Where he has touched the big map. It stays until he touches it again, or another place.
class BattleMapClickableSignalMark final : public BattleMapBaseSignalMark {
public:
    enum class EWidget { Btn };

    void OnLateFrame() override { PlaceInSight(); }

private:
    bool Init() override;
    void RegisterListener() override;
    void OnIdUpdate() override;
};

// Something that he has found, and leaves to the others.
class BattleMapItemSignalMark final : public TimedSignalMark {
public:
    enum class EWidget { BgImage, IconImage };

    void OnLateFrame() override;

private:
    static constexpr float ShowTime = 60;

    void RegisterListener() override;
    void OnIdUpdate() override;
};

// From where he stood towards where he saw an enemy.
class BattleMapWarnSignalWidget final : public TimedSignalMark {
    static constexpr float ShowTime = 10;

    void RegisterListener() override;
};

// Where he fell.
class BattleMapDeadSignalMark final : public BattleMapBaseSignalMark {
    void RegisterListener() override;
    void OnPlayerStateChanged();
};

} // namespace varno
