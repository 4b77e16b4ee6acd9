#pragma once

// One team in the table of scores, its best player first.

#include "game/utility/Teams.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleInfoTeamCell final : public UIComponent {
public:
    enum class EWidget { MemberRoot, ScoreText, ScoreRoot };

    void Initialize(const Ref<UIWindow>& window, ECampType camp);

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateScoreText();

    ECampType campType = ECampType::Host;
};

} // namespace varno
