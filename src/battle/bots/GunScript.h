#pragma once

// A bot's trigger finger: bursts with pauses between them, none of them quite on target.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class ActorEntityWrapper;

class GunScript {
public:
    // Seconds: between bursts at least and at most so many more, and between the shots of one.
    float minPauseTime = 1;
    float randomPauseTimeAdd = 1;
    float burstFireRate = 0.15f;
    int32_t shotsPerBurst = 3;
    // Degrees.
    float inaccuracy = 3;

    // The next burst begins no sooner.
    void Hesitate(float seconds);
    void Wait(float deltaTime) { secondsToShot -= deltaTime; }
    // Fires where the body looks, if it is time. A weapon that charges is charged to the full first.
    void Pull(ActorEntityWrapper& body, const Ref<GameObject>& target); // which missiles follow
    // What was charged is lost.
    static void LetGo(ActorEntityWrapper& body);

private:
    float secondsToShot = 0;
    int32_t shotsOfBurst = 0;
};

} // namespace varno
