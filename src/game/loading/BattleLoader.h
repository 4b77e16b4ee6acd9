#pragma once

// Turns the models of a match into a world that can be played, a step in each frame, and then tells the server. Each
// mode has a loader of its own, which knows its map and its steps. What the server sends meanwhile waits, so all steps
// see the models as they were at the start.

#include "core/events/Subscriptions.h"
#include "engine/time/Routine.h"
#include "game/loading/LoadProgress.h"

namespace varno {

class BattleState;

class BattleLoader : public Component {
public:
    // For the mode of the match. It takes the place of the last one.
    static BattleLoader& CreateBattleLoader();
    static void DestroyBattleLoader();
    static const Ref<BattleLoader>& GetCurrentBattleLoader() { return mCurrentBattleLoader; }

    void StartLoad();

    Ref<BattleState> mState;
    bool mbFinishLoad = false;

protected:
    virtual void LoadScene() = 0;
    // Takes the tuning of this match from its server.
    virtual void PrepareData();
    // Brings the bar from 20 to 100, and ends with AfterLoader.
    virtual Routine Load() = 0;
    virtual void AfterLoader();
    // The screens that only this mode has.
    virtual void SpawnBattleUIEx() {}

    // ---- Steps for Load

    // The first: holds back the server's messages, and loads sounds and effects.
    static void Preload();
    // It comes when the frame of LoadScene is over, and nothing may be put into it before.
    Routine WaitForTheMap();
    static Ref<GameObject> BringIntoTheMap(std::string_view path);
    static void SpawnThrowPaths();
    Routine SpawnPlayer();
    Routine SpawnItem();
    Routine SpawnBattleUI();
    static void ReportStep(int32_t step);

    LoadProgress loadProgress;

private:
    Routine RequestSceneState();

    Subscriptions subscriptions;

    static inline Ref<GameObject> mLoaderObj;
    static inline Ref<BattleLoader> mCurrentBattleLoader;
};

} // namespace varno
