#pragma once

// Starts the game, from the start scene: the process and the outside services when it is created, then the static data
// and all managers. Its last word is GameInitialized, on which the GameManager opens the login.

#include "core/Engine.h"
#include "engine/time/Routine.h"

namespace varno {

class GameInitializer final : public Component {
public:
    void OnCreated() override;
    void OnFirstFrame() override;

private:
    static void SetUpProcess();
    static void Prepare();
    Routine Start();
    static void CreateManagers();

    static inline bool mbFirstStart = true;
};

} // namespace varno
