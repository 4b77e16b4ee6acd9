#pragma once

// A player on the maps, and where he looks. Team mates are always drawn. An enemy, in titan matches, is drawn while his
// titan is near, and otherwise for a moment after each shot.

#include "battle/signal/SignalTypes.h"
#include "hud/map/marks/BattleMapBaseSignalMark.h"

#include <array>

namespace varno {

// One of its looks.
class SignalDirectionObj : public UIComponent {
public:
    enum class EWidget { DirObj };

    void SetEulerAngleZ(float angle);

protected:
    bool Init() override;

private:
    Ref<GameObject> obj;
    float preEulerAngleZ = 0;
};

// The look of one who is well and signals nothing.
class NormalDirectionObj final : public SignalDirectionObj {
public:
    enum class EWidget { HostObj = 1, OtherObj, BgImage, Text, TitanObj };

    void Set(int32_t playerId, int32_t teamIndex);
    void ShowTitan(bool isActive) { Widget(EWidget::TitanObj)->SetActive(isActive); }
};

class BattleMapCursorSignalMark final : public BattleMapBaseSignalMark, public IUpdatable {
public:
    void UpdateFloat(float deltaTime) override;

private:
    static constexpr float ShowTime = 10, TitanShowTime = 1;

    bool Init() override;
    void RegisterListener() override;
    void OnIdUpdate() override;

    void UpdatePlayerState();
    void HandleChange(ECursorLook look);
    void ShowCursor(ECursorLook look);
    void OnBearing(int32_t playerId, Vec3 position, Vec3 euler);
    void OnDriveState(int32_t playerId, int32_t titan, bool isActive);
    void OnAttack(int32_t playerId);
    bool IsSeen() const;

    // By look. The dead have none.
    std::array<Ref<SignalDirectionObj>, static_cast<size_t>(ECursorLook::Dead)> objs;
    Ref<NormalDirectionObj> normal;
    ECursorLook cachedType = ECursorLook::Normal; // what a signal gives way to
    std::optional<float> signalLeft;
    float flashLeft = 0;
    bool isEnemy = false;
    std::optional<int32_t> titanId; // while an enemy is in it
};

} // namespace varno
