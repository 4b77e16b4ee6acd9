#pragma once

// The weapons on a model in the hangar. They come from the lobby's pool and go back to it.

#include "economy/showroom/LobbyObjectPool.h"

#include <vector>

namespace varno {

class TFLobby3DAttachment final : public Component {
public:
    // The first is held, the second carried on the back.
    enum E_TYPE { E_WEAPON_1, E_WEAPON_2 };

    // None when the weapon has no model.
    Ref<GameObject> AddAttachment(E_TYPE type, int32_t rid, bool isOnTitan);
    void ReleaseAttachment();

private:
    std::vector<Shared<LobbyObjectPool::GHandle>> mAttchments;
};

} // namespace varno
