#pragma once

// The base of the nodes that put something at a place of their caller: at each of several in turn.
//
//     attachType = 5; attachPointList = array(2, 3); attachOffset = vector(0, 1, 0);

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavBindableActor : public ZevavFunctionalNode {
public:
    void ApplyNodeConf() override;

protected:
    void OnInitialize() override;
    void OnPlay() override;
    void OnReset() override;

    // Each takes the next place. A caller that is no entity has none, and the world's origin stands in.
    void Bind(GameObject& object, bool attach);
    Vec3 GetAttachPosition();

private:
    enum EAttachMode : int32_t {
        E_ATTACH_MODE_ATTACH_POINT,
        E_ATTACH_MODE_FOOT_POS,
        E_ATTACH_MODE_NAMED_TRANSFORM,
        E_ATTACH_MODE_FIREPOINT,
        E_ATTACH_MODE_STORED_OBJECT,
        E_ATTACH_MODE_ATTACH_POINT_SET
    };

    Ref<GameObject> Pick();

    EAttachMode m_attachMode = E_ATTACH_MODE_FIREPOINT;
    // As the arguments of this run name them.
    std::vector<int32_t> attachPoints;
    std::string attachTransform;
    Ref<GameObject> storedObj;
    Vec3 m_attachOffset{0};

    std::vector<Ref<GameObject>> m_attachTransList;
    size_t m_index = 0;
};

} // namespace varno
