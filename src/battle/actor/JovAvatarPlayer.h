#pragma once

// Puts a hat and a backpack on a figure, in the lobby and in battle.
//
//     figure.Get<JovAvatarPlayer>()->Wear(JovAvatarPlayer::E_HAT, hatRId, isMale);

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <array>

namespace varno {

class JovAvatarPlayer final : public Component {
public:
    enum E_TYPE { E_HAT, E_BACKPACK, E_MAX };

    // By type: what it hangs on, and what it covers, if anything.
    std::vector<Ref<GameObject>> mParents;
    std::vector<Ref<GameObject>> mDeactiveGOs;
    // The straps of the backpack.
    Ref<GameObject> mBagLines;

    // Takes the place of what was worn. None, and nothing changes, for a rid that is no such thing.
    Ref<GameObject> Wear(E_TYPE tt, int32_t rid, bool bMale);
    void UnWear(E_TYPE tt);
    bool GetWeared(E_TYPE tt) const { return worn.at(tt).rid != 0; }

private:
    struct Worn {
        int32_t rid = 0;
        bool male = false;
        Ref<GameObject> object;
    };
    void ShowAround(E_TYPE tt, int32_t rid, bool wears);

    std::array<Worn, E_MAX> worn;
};

} // namespace varno
