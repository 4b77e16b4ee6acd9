#pragma once

// The name plate over one place of a team that stands in the hangar. An empty place shows a shadow.

#include "ui/UIComponent.h"

namespace varno {

class TeamTipComponet;
struct TeamPlayer;

class TeamMateComponent final : public UIComponent {
public:
    enum class EWidget { TeamMate, Name, AddPlayer, Contain, TitleContain };

    void Refress(const Shared<TeamPlayer>& member);

private:
    bool Init() override;

    Ref<TeamTipComponet> tip;
};

} // namespace varno
