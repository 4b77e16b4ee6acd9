#pragma once

// A parachute, in the cloth and with the pattern that its owner has chosen.
//
//     const Ref<ParachuteModel> parachute = ParachuteFactory().CreateParachute(baseRid, decalRid);

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class Material;
}

namespace varno {

class ParachuteModel final : public Component {
public:
    // Their pictures stand in for those that a rid lacks.
    static constexpr int32_t defaultBaseRid = 37002;
    static constexpr int32_t defaultDecalRid = 38032;

    void Init();
    void SetParachute(int32_t baseRid, int32_t decalRid);
    void SetParachuteBase(int32_t baseRid);
    void SetParachuteDecal(int32_t decalRid);

private:
    Shared<Material> mat; // of the canopy
};

class ParachuteFactory {
public:
    static constexpr std::string_view msParachutePrefab = "Exporter/Common/other/jiangluosan_1104";

    // At the top of the scene. None without the template.
    Ref<ParachuteModel> CreateParachute(int32_t baseRid, int32_t decalRid);

private:
    Shared<const GameObject> mPrefab;
};

} // namespace varno
