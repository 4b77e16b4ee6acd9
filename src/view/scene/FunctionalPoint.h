#pragma once

// Marks a place of a map that means something in a titan match.
//
//     - FunctionalPoint: { meType: E_STRONGHOLD, miUid: 1, mfRadius: 8 }

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class FunctionalPoint final : public Component {
public:
    enum class E_TYPE {
        E_NONE,
        E_TEAM1,
        E_TEAM2,
        E_TEAM1_INITIAL,
        E_TEAM2_INITIAL,
        E_GENERAL,
        E_GENERAL_INITIAL,
        E_STRONGHOLD
    };

    E_TYPE meType = E_TYPE::E_NONE;
    int32_t miUid = 0;
    float mfRadius = 0;
};

} // namespace varno
