#pragma once

// One member in the row of heads. A touch shows or hides what can be done about him or her.

#include "ui/UIComponent.h"

namespace varno {

class TeamTipComponet;
struct TeamPlayer;

class TeamPlayerHeadComponent final : public UIComponent {
public:
    enum class EWidget { HeadMale, Title, Tip, Flag, ReadyCheck, HeadFeMale };

    // Without a member it hides.
    void Refress(const Shared<TeamPlayer>& member);

private:
    bool Init() override;
    void ClickHead();

    Ref<TeamTipComponet> tip;
    int32_t shownUid = 0;
    bool isTipShow = false;
};

} // namespace varno
