#pragma once

// Who holds the move stick at its upper edge for a second is shown a place above it. Let go there, he runs on by
// himself.

#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
}

namespace varno {

struct JoystickContext;

class AutoRunWidget final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { UpArea };

    void StartUpdate();
    void StopUpdate();
    void UpdateFloat(float deltaTime) override;

    bool abortCheck = false; // no new gesture begins

private:
    enum class EProgress { None, Waiting, Appear };
    static constexpr float TotalTime = 1;

    bool Init() override;
    void RegisterListener() override;
    void OnMoveStateChanged(JoystickContext* context);

    Ref<Rectangle> upAreaTrans;
    EProgress progress = EProgress::None;
    float curTime = 0;
};

} // namespace varno
