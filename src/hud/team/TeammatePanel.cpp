/*
 * Turns the children of its object into cells once, in Init, one for each team mate except the
 * host. Mates beyond the number of children get no cell.
 */
#include "hud/team/TeammatePanel.h"

#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/team/TeamMemberCell.h"

namespace varno {

DESCRIBE(TeammatePanel, UIComponent) {}

bool TeammatePanel::Init() {
    const int32_t host = JovUtility::GetHostPlayerId();
    int32_t cells = 0;
    for (const int32_t uid : JovUtility::GetTeamMemberIdList(host)) {
        if (uid == host || cells == Object().ChildCount()) continue;
        AddWidget<TeamMemberCell>(Object().ChildAt(cells++))->SetPlayer(uid);
    }
    return true;
}

} // namespace varno
