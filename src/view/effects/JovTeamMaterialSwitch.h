#pragma once

// Paints a stronghold as the player's, the enemy's or nobody's.

#include "core/Engine.h"
#include "engine/picture/Renderer.h"

namespace varno {

class JovTeamMaterialSwitch final : public Component {
public:
    enum class EMaterialType { E_TYPE_HOST_TEAM, E_TYPE_HOSTILE_TEAM, E_TYPE_NETURAL };
    struct TeamMaterialContext {
        Ref<Renderer> renderer;
        Shared<Material> material_HostTeam, material_HostileTeam, material_NeturalTeam;

        static void Describe(Fields<TeamMaterialContext>& fields);
    };
    std::vector<TeamMaterialContext> arrContext;

    // The index of the team that holds it, or -1.
    void SetState(int32_t state);
    void SetMaterial(EMaterialType type);

    void OnCreated() override;

private:
    int32_t m_hostTeamIndex = -1;
};

} // namespace varno
