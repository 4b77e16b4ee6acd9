#pragma once

// A bar over somebody's head. What he has just lost stays for a moment in another colour, and shrinks after the rest.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class SpriteRenderer;
}

namespace varno {

class ActorBar final : public Component {
public:
    enum class EObj { Fill, Extra };
    enum class EState { Appear, Hiding, Hide, AlwaysAppear };
    // Seconds.
    static constexpr float SmoothTime = 0.3f, HideTime = 0.3f, VisibleTime = 2;

    // It begins hidden.
    void Init();
    // From 0 to 1.
    void SetValue(float value);
    // For a while, from now.
    void StartAppear();
    void AlwaysAppear();
    void Hide();
    void UpdateLogic(float deltaTime);

private:
    void Enter(EState to);
    void CatchUp(float deltaTime);
    void SetAlpha(float alpha);

    Ref<SpriteRenderer> fillBar, extraBar, bgBar;
    float tarValue = 0;
    float dampValue = 0, dampVelocity = 0; // of the bar that lags
    bool isStartDamp = false;
    EState state = EState::Hide;
    float curStateTime = 0;
};

} // namespace varno
