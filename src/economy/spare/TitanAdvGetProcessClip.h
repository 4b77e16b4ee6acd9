#pragma once

#include "lobby/spare/CacheFightModeProcessClip.h"

namespace varno {

// A lobby step that offers a player who is alone a titan to try, after a titan match. LobbyState leaves it out.
class TitanAdvGetProcessClip final : public CacheFightModeProcessClip {
public:
    TitanAdvGetProcessClip();
    bool CanStart() override;
    void OnStartClip() override;
};

} // namespace varno
