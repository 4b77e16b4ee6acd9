#pragma once

// For developers, who add it to a text: who is in the match and who moves him, the teams, and the last substitutions.

#include "ui/UIComponent.h"

#include <deque>

namespace engine {
class Text;
}

namespace varno {

class BattleTopText final : public UIComponent {
public:
    void UpdateText();
    // His name and entity; LAI is a bot that this device moves, RAI one that another does.
    static std::string ShowActor(int32_t playerId);

private:
    bool Init() override;
    void RegisterListener() override;
    Routine KeepUpToDate();
    void OnSubstitute();

    Ref<Text> logText;
    std::deque<std::string> replaceList;
};

} // namespace varno
