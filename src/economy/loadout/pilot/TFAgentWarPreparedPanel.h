#pragma once

// What the pilot takes into a titan match: who he is, two weapons, armour and a skill. Each leads to its list.

#include "core/events/EventID.h"
#include "economy/loadout/LoadoutPage.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class TFAgentWarPreparedPanel final : public LoadoutPage {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::agentPreparedPath;
    static constexpr Event openedBy = EventID::AgentPreparedOpen;
    enum class EWidget { retBtn, MainWeapone, SubWeapone, Desc, face, skill, Defend, WaferDescWidget };

    TFAgentWarPreparedPanel();
    void Close() override;

    void ClickMainWeapone();
    void ClickSubWeapone();
    void ClickArmor();

private:
    bool Init() override;
    void RegisterListener() override;
    void RefressUI();
    void RefressUISkill();
    void ClickRet();
};

} // namespace varno
