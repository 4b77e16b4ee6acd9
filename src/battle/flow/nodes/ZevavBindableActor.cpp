/*
 * Works out the places of the caller where derived nodes put their objects or shots. OnInitialize
 * fixes the mode, ApplyNodeConf reads what that mode needs, and OnPlay turns it into
 * m_attachTransList. Bind and GetAttachPosition then draw from that list through Pick, until
 * OnReset empties it.
 */
#include "battle/flow/nodes/ZevavBindableActor.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "engine/object/GameObject.h"

namespace varno {

void ZevavBindableActor::OnInitialize() {
    m_attachMode = static_cast<EAttachMode>(Args().GetParam<int32_t>("attachType"));
}

void ZevavBindableActor::ApplyNodeConf() {
    ZevavFunctionalNode::ApplyNodeConf();
    m_attachOffset = Args().GetParam("attachOffset", Vec3(0));
    // Emptied first, or the points of an earlier run would pile up.
    attachPoints.clear();
    switch (m_attachMode) {
    case E_ATTACH_MODE_ATTACH_POINT:
        attachPoints.push_back(Args().GetParam<int32_t>("attachPoint"));
        break;
    case E_ATTACH_MODE_ATTACH_POINT_SET:
        if (const auto* points = Args().TryGetParam<std::vector<float>>("attachPointList")) {
            for (const float point : *points) attachPoints.push_back(ToInteger(point));
        }
        break;
    case E_ATTACH_MODE_NAMED_TRANSFORM:
        attachTransform = Args().GetParam("attachTransform", std::string());
        break;
    case E_ATTACH_MODE_STORED_OBJECT:
        // Two lookups: the argument storedObj holds the name of a second value, and that one is
        // the object.
        storedObj = Args().GetParam(Args().GetParam("storedObj", std::string()), Ref<GameObject>());
        break;
    default:
        break;
    }
}

void ZevavBindableActor::OnPlay() {
    const JovAbstractPlayer* entity = source().AsEntity();
    if (!entity || !entity->cachedTrans()) return;
    const auto add = [this](const Ref<GameObject>& place) {
        if (place) m_attachTransList.push_back(place);
    };
    for (const int32_t point : attachPoints) add(entity->entityAttachPoint().GetAttachPoint(point));
    if (!attachTransform.empty()) add(entity->cachedTrans()->Child(attachTransform));
    add(storedObj);
    // Modes that name no place, and names that find none, fall back to the caller's own transform.
    if (m_attachTransList.empty()) add(entity->cachedTrans());
}

void ZevavBindableActor::OnReset() {
    m_attachTransList.clear();
    m_index = 0;
}

Ref<GameObject> ZevavBindableActor::Pick() {
    // Two places are taken as 0, 1, 0, 1; the test for empty keeps the modulo from dividing by
    // zero.
    return m_attachTransList.empty() ? nullptr : m_attachTransList[m_index++ % m_attachTransList.size()];
}

void ZevavBindableActor::Bind(GameObject& object, bool attach) {
    const Ref<GameObject> place = Pick();
    // The parent comes first, since the local scale set next is relative to it. Without attach the
    // object still gets the position and rotation of the place, but does not follow it.
    object.SetParent(attach ? place.Get() : nullptr);
    object.SetLocalScale(Vec3(1));
    object.SetPosition((place ? place->Position() : Vec3(0)) + m_attachOffset);
    if (place) object.SetRotation(place->Rotation());
}

Vec3 ZevavBindableActor::GetAttachPosition() {
    const JovAbstractPlayer* entity = source().AsEntity();
    // The fire point comes from the weapon and uses up no place of the list.
    if (entity && m_attachMode == E_ATTACH_MODE_FIREPOINT) {
        return entity->WeaponModule().GetCurrentFirePoint() + m_attachOffset;
    }
    const Ref<GameObject> place = Pick();
    return place ? place->Position() : Vec3(0);
}

} // namespace varno
