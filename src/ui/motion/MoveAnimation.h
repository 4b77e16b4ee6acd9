#pragma once

#include "engine/ui/Rectangle.h"

namespace varno {

// Slides its rectangle by a distance in a time, and holds it where it came to.
class MoveAnimation final : public engine::Component {
public:
    // Where it stands now is where it is held until the first move.
    void Init();

    // A new move begins where the last one has got to. One that takes no time doesn't take place.
    void MoveRight(float length, float time) { Move({length, 0}, time); }
    void MoveLeft(float length, float time) { Move({-length, 0}, time); }
    void MoveUp(float length, float time) { Move({0, length}, time); }
    void MoveDown(float length, float time) { Move({0, -length}, time); }

    // To the other one of two places, unless it is there.
    void ToggleAnima(bool isRight, float length = 30, float time = 0.12f);

    // Nothing moves.
    bool isEnd = true;

    void OnFrame() override;

private:
    void Move(engine::Vec2 way, float time);

    engine::Ref<engine::Rectangle> trans;
    engine::Vec2 resourcePlace;
    // Units a second.
    engine::Vec2 deltaPlace;
    float remainTime = 0;
    float totalTime = 0;
    bool oscillation = false;
};

} // namespace varno
