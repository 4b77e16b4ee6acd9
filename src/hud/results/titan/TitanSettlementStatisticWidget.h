#pragma once

// The page of a titan result that ranks the players, where each can be asked to be a friend, or be reported.

#include "game/utility/Teams.h"
#include "ui/UIComponent.h"

namespace varno {

class TitanSettlementStatisticWidget final : public UIComponent {
public:
    enum class EWidget { SoloRoot, TeamRoot, ComplainBox, AddBtn, ComplainBtn };

    // Rows are made anew whenever they are shown, and must then hear again which button they offer.
    void AnnounceMode() const;

private:
    bool Init() override;
    void SetMode(bool toComplain);

    bool complains = false;
};

class TitanSettlementSoloContentWidget final : public UIComponent {
public:
    enum class EWidget { List };

private:
    bool Init() override;
};

class TitanSettlementTeamContentWidget final : public UIComponent {
public:
    enum class EWidget { Left, Right };

private:
    bool Init() override;
};

class TitanSettlementTeamCell final : public UIComponent {
public:
    enum class EWidget { WinRoot, LoseRoot, MemberRoot, ResultText, ScoreText };

    void Initialize(const Ref<UIWindow>& window, ECampType camp);

private:
    bool Init() override;

    ECampType campType = ECampType::Host;
};

} // namespace varno
