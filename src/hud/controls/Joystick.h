#pragma once

// A stick under the thumb. It tells the event bus of its press, drag and release, under the three ids of its type, and
// follows one press at a time: a second finger anchors it anew, and the first that lifts lets it go.

#include "ui/UIComponent.h"
#include "view/input/JoystickContext.h"

namespace varno {

enum class EJoystickType : int32_t { Move, Camera, Shoot, Grenede, Eye, Alarm, Watch, TitanShoot, Count };

class Joystick final : public UIComponent {
public:
    enum class EWidget { InnerCircle, OuterCircle };

    // One that is always visible stays in its place and is pressed by its ring. Any other appears where a finger lands
    // on one of its triggers.
    void Initialize(const Ref<UIWindow>& window, EJoystickType joystickType, bool alwaysVisible);
    void RegisterTrigger(GameObject& trigger, int32_t id = -1);

    const JoystickContext& Context() const { return m_context; }
    // Lets go as if the finger had lifted.
    void TryUp(const Ref<GameObject>& trigger, bool canceled);

    void OnFrame() override;

private:
    struct TriggerInfo {
        Ref<GameObject> triggerObj;
        int32_t id = -1;
    };
    static constexpr float m_protectRadius = 5;

    bool Init() override;
    void RegisterListener() override;
    void ReadSettings();
    void OnJoystickEnable(EJoystickType type, bool isEnable);

    void OnJoystickDown(UIEvent* event);
    void OnJoystickDrag(UIEvent* event);
    void OnJoystickUp(UIEvent* event);
    int32_t IdOf(const Ref<GameObject>& trigger) const;
    float PixelsPerUnit() const;
    void CountClick();

    JoystickContext m_context;
    EJoystickType m_joystickType = EJoystickType::Move;
    bool alwaysVisible = false;
    Ref<GameObject> knob, ring;
    std::vector<TriggerInfo> m_triggerInfoList;
    Vec2 m_downPos{};
    float m_outerRadius = 100;
    float m_clickInterval = 0, m_doubleClickInterval = 0, m_clickDragTheshold = 0;
    float m_curTime = 0; // in this phase of a click
};

} // namespace varno
