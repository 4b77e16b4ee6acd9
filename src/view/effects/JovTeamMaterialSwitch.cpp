/*
 * Gives a set of renderers one of three materials, depending on who holds the place as seen from
 * the local player's side. OnCreated looks up the player's team index once, and SetState compares
 * the holder's index with it.
 */
#include "view/effects/JovTeamMaterialSwitch.h"

#include "game/utility/Teams.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(JovTeamMaterialSwitch, Component) { fields("arrContext", &JovTeamMaterialSwitch::arrContext); }

void JovTeamMaterialSwitch::TeamMaterialContext::Describe(Fields<TeamMaterialContext>& fields) {
    fields("renderer", &TeamMaterialContext::renderer);
    fields("material_HostTeam", &TeamMaterialContext::material_HostTeam);
    fields("material_HostileTeam", &TeamMaterialContext::material_HostileTeam);
    fields("material_NeturalTeam", &TeamMaterialContext::material_NeturalTeam);
}

void JovTeamMaterialSwitch::OnCreated() {
    if (!Models().TitanScenePM() || !Models().PlayerPM()) return;
    if (const pb::TitanTeamDTO* team = JovUtility::GetTeamDto(Models().PlayerPM()->uid))
        m_hostTeamIndex = team->teamindex();
}

void JovTeamMaterialSwitch::SetState(int32_t state) {
    using enum EMaterialType;
    // For a player in team 1, a state of 1 picks the host material, 0 the hostile one and -1 the
    // neutral one.
    SetMaterial(state == m_hostTeamIndex ? E_TYPE_HOST_TEAM : state == -1 ? E_TYPE_NETURAL : E_TYPE_HOSTILE_TEAM);
}

void JovTeamMaterialSwitch::SetMaterial(EMaterialType type) {
    using enum EMaterialType;
    // These names bind by the order in which TeamMaterialContext declares its fields. The three
    // materials have the same type, so reordering them there would swap them here without an
    // error.
    for (const auto& [renderer, host, hostile, neutral] : arrContext) {
        if (renderer)
            renderer->SetMaterial(type == E_TYPE_HOST_TEAM ? host : type == E_TYPE_NETURAL ? neutral : hostile);
    }
}

} // namespace varno
