#pragma once

#include "lobby/spare/CacheFightModeProcessClip.h"

namespace varno {

// A lobby step that offers a player who is alone a supply for the mode that he has just played. LobbyState leaves it
// out.
class AdvNoSupplyProcessClip final : public CacheFightModeProcessClip {
public:
    AdvNoSupplyProcessClip();
    bool CanStart() override;
    void OnStartClip() override;
};

} // namespace varno
