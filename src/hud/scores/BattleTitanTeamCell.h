#pragma once

// One side of the score bar: how far it is on the way to the winning score, and how each of its players does.

#include "game/utility/Teams.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleTitanTeamCell final : public UIComponent {
public:
    enum class EWidget { CurText, MaxText, FillImage, MemberRoot };

    void Initialize(const Ref<UIWindow>& window, ECampType camp);
    void Close() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateScore();
    void SetScore(int32_t score);
    void AnnounceNearEnd(int32_t score) const;

    ECampType campType = ECampType::Host;
    int32_t endScore = 0;
    int32_t preScore = 0;
    // Once a match, for both sides together.
    static inline bool notifyed = false;
};

} // namespace varno
