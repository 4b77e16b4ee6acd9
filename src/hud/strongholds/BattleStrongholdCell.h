#pragma once

// A stronghold's letter in its owner's colour, with a ring that fills while it is taken. The server tells of that once
// a second and the ring follows smoothly, so a new owner is shown only when the ring has caught up.

#include "battle/stronghold/StrongholdContext.h"
#include "core/time/StaticLerp.h"
#include "engine/ui/Image.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleStrongholdCell final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { FillImage, TopImage, LabelText };

    // The index gives the letter.
    void Set(int32_t uid, int32_t index);
    void UpdateFloat(float deltaTime) override;

    // A new owner is shown.
    Delegate<ECampType> OnStateChanged;

private:
    bool Init() override;
    void RegisterListener() override;
    void SetFill(int32_t teamIndex, float progress);
    void CacheState(int32_t teamIndex);
    void ApplyCache();
    void SetColorByTeamIndex(int32_t teamIndex);

    Ref<Image> topImage, fillImage;
    std::optional<int32_t> id;
    Shared<StrongholdContext> context;
    StaticLerpFloat fillLerp;
    // The owner who waits to be shown.
    std::optional<int32_t> cachedState;
};

} // namespace varno
