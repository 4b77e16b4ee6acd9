#pragma once

// The numbers of a person or a bot. Speeds and the muzzle's height are the battle's rules, as its server sends them.

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "core/events/Subscriptions.h"
#include "protocol/Messages.h"

#include <optional>

namespace varno {

class JovPlayerData final : public JovAbstractEntityDataSheet {
public:
    explicit JovPlayerData(JovAbstractPlayer& masterEntity) : JovAbstractEntityDataSheet(masterEntity) {}
    // And initialised.
    static std::unique_ptr<JovPlayerData> Create(JovAbstractPlayer& masterEntity);

    void Initialize() override;
    void Release() override { subscriptions.Clear(); }

    // Times the SpeedRate.
    float baseWalkVelocity() override;
    float baseRunVelocity() override;
    float baseSprintVelocity() override;
    float baseCrouchVelocity() override;
    float baseGrovelVelocity() override;
    float baseVictimVelocity() override;
    // Counts only in titan matches, and only once he has been asked for it.
    void SetBaseRunVelocity(float velocity) override;

    Vec3 muzzleOffset() override;
    Vec3 cameraOffset() override;
    float characterHeight() override { return 2; }
    int32_t GetAmmoCount(int32_t slotIndex, int32_t bulletType) override;

private:
    // As they were when first needed. Only a battle royale may change them later, and never where he fires from.
    const pb::BattleConfDTO& Rules();
    void OnDataSync();
    Vec3 HeightInPosture(float standing, float crouching, float prone) const;

    Shared<const pb::BattleConfDTO> rules, rulesOfMuzzle;
    std::optional<float> m_baseRunVelocity;
    Subscriptions subscriptions;
};

} // namespace varno
