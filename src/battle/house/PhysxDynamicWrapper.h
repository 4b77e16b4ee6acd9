#pragma once

// On the collider of something in the map that the server knows by a uid. A door's parent has the ClipPlayer that
// swings it, with the clips "open" and "open02".

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class PhysxDynamicWrapper final : public Component {
public:
    enum class E_TYPE { E_DOOR, E_DUMMY_DOLL, E_VEHICLE };

    E_TYPE meType = E_TYPE::E_DOOR;
    // 0 until its house has given it one. A house that is only scenery never does.
    int32_t miUid = 0;

    void OnCreated() override;
};

} // namespace varno
