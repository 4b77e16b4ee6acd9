#pragma once

// The way into the queue: a button for each mode, and what is checked before the server is asked. Only a player who is
// alone or leads sees it, and only in the lobby. From the queue on, MatchWidget takes over.

#include "protocol/Messages.h"
#include "ui/UIBase.h"

namespace varno {

class MatchBtn;
class VarnoMatchRoot;

class MatchRootPanel final : public UIBase<MatchRootPanel> {
public:
    enum class EWidget {
        SoloBtn,
        DoubleBtn,
        QuadraBtn,
        Toggle,
        Choose,
        MatchText,
        BtnContainer,
        MatchBtn,
        upChoose,
        TitanBtn,
        VarNoBtn
    };

    // Folded, one entry stands in the place of the solo and the squad button.
    void setInitState(bool folded);
    void OnFrame() override;

    Ref<MatchBtn> soloBtn;
    Ref<MatchBtn> quadraBtn;
    Ref<MatchBtn> titanBtn;

private:
    static constexpr float ClickCoolDown = 1; // seconds
    static constexpr int32_t slowPing = 200;  // milliseconds

    void SetUIObject() override;
    void RegisterListener() override;
    void Refress() override { CheckStartMatch(); }
    void OnStatusUpdate();
    void CheckStartMatch();
    void ReallyMatchStart(pb::FightMode mode);
    void StartMatch();

    Ref<VarnoMatchRoot> VarnoBtn;
    Ref<GameObject> containerBtn;
    pb::FightMode fightMode{};
    // One press is one request, however the finger bounces.
    bool canClick = true;
    float curTime = 0;
};

} // namespace varno
