#pragma once

// The button of one mode. A press offers a supply to a player without one, and else only says which mode;
// MatchRootPanel sees to the rest.

#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class AdvFacedComponent;

class MatchBtn final : public UIComponent {
public:
    enum class EWidget { Forbid, LightLine, NoSupply, Supply, ChangeObj, TrBGObj };

    void Initialize(const Ref<UIWindow>& window, pb::FightMode mode);

    pb::FightMode getFightMode() const { return fightMode; }
    // Covered, for a mode that the team can't play.
    bool IsForbid() const { return forbidRoot->Active(); }
    void SetForbid(bool forbid) { forbidRoot->SetActive(forbid); }

    void OnClicked();

private:
    bool Init() override;

    pb::FightMode fightMode{};
    Ref<GameObject> forbidRoot;
    Ref<AdvFacedComponent> faced;
};

} // namespace varno
