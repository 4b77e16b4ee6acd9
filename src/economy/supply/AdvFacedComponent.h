#pragma once

// The badge on a match button: the supply that the player would take into that match, or that he has none. A touch on
// it opens the offer.

#include "lobby/match/MatchBtn.h"

namespace varno {

class AdvSupplyPanel;
struct AdvSupply;

class AdvFacedComponent final : public UIComponent {
public:
    // It sits on the button's own object.
    using EWidget = MatchBtn::EWidget;

    void Initialize(const Ref<UIWindow>& window, MatchBtn& button);

    // There is or was one. Who has had a supply is not stopped by the offer again.
    bool HasSupply() const { return hasSupply; }
    void OnClickNoSupply();

private:
    bool Init() override;
    void RegisterListener() override;
    bool IsTitan() const;
    void SetSupplyImg();
    void OnClickSupply();
    Ref<AdvSupplyPanel> OpenSupplyPanel();

    Ref<MatchBtn> matchRoot;
    Shared<AdvSupply> supply;
    // Of the buttons that show the same supply, this is the one for whose mode it was asked for.
    bool isWatchAdv = false;
    bool hasSupply = false;
};

} // namespace varno
