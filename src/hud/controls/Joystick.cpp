/*
 * Turns touches on registered trigger objects into press, drag and release events for one type of
 * joystick. A press opens the touch, drags measure the way from its starting point, and TryUp
 * closes it, whether the thumb lifted or other code cancelled. All steps fill the same m_context
 * and broadcast a pointer to it under the events of the type. Beside this runs a click counter,
 * advanced by presses and releases and timed out by OnFrame.
 */
#include "hud/controls/Joystick.h"

#include "battle/BattleEvents.h"
#include "core/settings/SettingManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "ui/touch/UIEventListener.h"

#include <algorithm>

namespace varno {

DESCRIBE(Joystick, UIComponent) {}

namespace {

struct JoystickEvents {
    Event<JoystickContext*> StateChanged, ValidChanged, DragUpdate;
};

const JoystickEvents& EventsOf(EJoystickType type) {
    using namespace EventID;
    // Indexed by EJoystickType, so the rows must keep the order of its enumerators. A new type
    // needs its row at the same place.
    static constexpr std::array<JoystickEvents, static_cast<size_t>(EJoystickType::Count)> s_joystickEventGroups{{
        {Joystick_Move_StateChanged, Joystick_Move_ValidChanged, Joystick_Move_DragUpdate},
        {Joystick_Camera_StateChanged, Joystick_Camera_ValidChanged, Joystick_Camera_DragUpdate},
        {Joystick_Shoot_StateChanged, Joystick_Shoot_ValidChanged, Joystick_Shoot_DragUpdate},
        {Joystick_Grenede_StateChanged, Joystick_Grenede_ValidChanged, Joystick_Grenede_DragUpdate},
        {Joystick_Eye_StateChanged, Joystick_Eye_ValidChanged, Joystick_Eye_DragUpdate},
        {Joystick_Alarm_StateChanged, Joystick_Alarm_ValidChanged, Joystick_Alarm_DragUpdate},
        {Joystick_Watch_StateChanged, Joystick_Watch_ValidChanged, Joystick_Watch_DragUpdate},
        {Joystick_TitanShoot_StateChanged, Joystick_TitanShoot_ValidChanged, Joystick_TitanShoot_DragUpdate},
    }};
    return s_joystickEventGroups.at(static_cast<size_t>(type));
}

} // namespace

void Joystick::Initialize(const Ref<UIWindow>& window, EJoystickType joystickType, bool isAlwaysVisible) {
    // Stored before the base's Initialize, because Init depends on alwaysVisible.
    m_joystickType = joystickType;
    alwaysVisible = isAlwaysVisible;
    UIComponent::Initialize(window);
}

bool Joystick::Init() {
    knob = OptionalWidget(EWidget::InnerCircle);
    ring = OptionalWidget(EWidget::OuterCircle);
    if (ring) {
        // Half the ring's width, in canvas units. The minimum of 1 keeps the division in
        // OnJoystickDrag from meeting a zero radius.
        m_outerRadius = std::max(Widget<Rectangle>(ring)->Width() / 2, 1.f);
        // A ring in plain view takes the touches itself. A hidden one cannot, so the owner must
        // name a trigger through RegisterTrigger.
        if (alwaysVisible)
            RegisterTrigger(*ring);
        else
            ring->SetActive(false);
    }
    m_context.radius = m_outerRadius;
    ReadSettings();
    return true;
}

void Joystick::RegisterListener() {
    using enum ESettingType;
    for (const ESettingType setting : {ClickInterval, DoubleClickInterval, ClickDragTheshold}) {
        Listen(setting, &Joystick::ReadSettings);
    }
    Listen(EventID::Joystick_Force_Cancel, [this] { TryUp(nullptr, true); });
    Listen(EventID::Joystick_Enable, &Joystick::OnJoystickEnable);
}

void Joystick::ReadSettings() {
    const SettingManager& settings = SettingManager::instance();
    m_clickInterval = settings.GetFloat(ESettingType::ClickInterval);
    m_doubleClickInterval = settings.GetFloat(ESettingType::DoubleClickInterval);
    m_clickDragTheshold = settings.GetFloat(ESettingType::ClickDragTheshold);
}

void Joystick::OnJoystickEnable(EJoystickType type, bool isEnable) {
    if (type != m_joystickType) return;
    // Release comes before disabling, since TryUp does nothing on a disabled stick and the touch
    // would stay down.
    if (!isEnable) TryUp(nullptr, true);
    SetEnabled(isEnable);
    SetActive(isEnable);
}

void Joystick::RegisterTrigger(GameObject& trigger, int32_t id) {
    const Ref<UIDragEventListener> listener = UIDragEventListener::Get(&trigger);
    listener->SetEvent(UIEventType::PointerDown, this, &Joystick::OnJoystickDown);
    listener->SetEvent(UIEventType::PointerUp, this, &Joystick::OnJoystickUp);
    listener->SetEvent(UIEventType::Drag, this, &Joystick::OnJoystickDrag);
    // Registering the same object again replaces its id instead of adding a second entry.
    std::erase_if(m_triggerInfoList, [&](const TriggerInfo& info) { return info.triggerObj.Get() == &trigger; });
    m_triggerInfoList.push_back({&trigger, id});
}

int32_t Joystick::IdOf(const Ref<GameObject>& trigger) const {
    const auto found = std::ranges::find(m_triggerInfoList, trigger, &TriggerInfo::triggerObj);
    // An unregistered trigger gives -1, and so does the null that callers pass when they cancel.
    return found != m_triggerInfoList.end() ? found->id : -1;
}

void Joystick::OnJoystickDown(UIEvent* event) {
    if (!Enabled()) return;
    const PointerEvent& pointer = *event->m_eventData;
    m_downPos = pointer.position;
    if (ring && alwaysVisible) {
        // A fixed ring measures from its centre, so a thumb that lands off centre already counts
        // as pushed at its first drag. A floating ring measures from where the thumb landed.
        m_downPos = Rectangle::WorldToScreen(ring->Position(), pointer.camera);
    } else if (ring) {
        ring->SetActive(true);
        const auto place = Widget<Rectangle>(ring->Parent())->ScreenToLocal(pointer.position, pointer.camera);
        // If the point cannot be converted, the ring appears where it last was.
        if (place) ring->SetLocalPosition({*place, 0});
    }
    m_context.triggerId = IdOf(event->m_widget);
    m_context.state = EInputState::Down;
    CountClick();
    m_context.rate = 0;
    m_context.isCanceled = false;
    m_context.moveVec = {};
    m_context.screenPos = pointer.position;
    EventManager::instance().BroadCast(EventsOf(m_joystickType).StateChanged, &m_context);
}

void Joystick::OnJoystickDrag(UIEvent* event) {
    // Drags that arrive after a cancel are ignored until the next press.
    if (!Enabled() || m_context.state != EInputState::Down) return;
    const PointerEvent& pointer = *event->m_eventData;
    m_context.triggerId = IdOf(event->m_widget);
    m_context.moveVec = pointer.position - m_downPos;
    m_context.distance = glm::length(m_context.moveVec);
    // A thumb exactly on the starting point has no direction; the zero vector avoids a division by
    // zero.
    m_context.direction = m_context.distance > 0 ? m_context.moveVec / m_context.distance : Vec2{};
    const float reach = m_context.distance / PixelsPerUnit();
    // Not clamped: with a canvas scale of 2 and a radius of 100, a drag of 300 pixels reaches 150
    // units and a rate of 1.5. The knob below still stops at 100.
    m_context.rate = reach / m_outerRadius;
    m_context.delta = pointer.movement;
    m_context.screenPos = pointer.position;
    // Announced once per touch. Moving back inside the radius does not undo it; isValid falls in
    // TryUp.
    if (m_context.distance > m_protectRadius && !m_context.isValid) {
        m_context.isValid = true;
        EventManager::instance().BroadCast(EventsOf(m_joystickType).ValidChanged, &m_context);
    }
    if (knob) knob->SetLocalPosition({m_context.direction * std::min(reach, m_outerRadius), 0});
    // Too long a drag is no click. The distance here is in pixels, before the canvas scale is
    // taken out.
    if (m_context.distance > m_clickDragTheshold) m_context.clickProcess = EClickProcess::None;
    EventManager::instance().BroadCast(EventsOf(m_joystickType).DragUpdate, &m_context);
}

// The thumb comes in pixels, and the ring is drawn in the units of its canvas.
float Joystick::PixelsPerUnit() const {
    const Ref<Canvas> canvas = Object().GetAbove<Canvas>();
    return canvas ? canvas->Scale() : 1;
}

void Joystick::OnJoystickUp(UIEvent* event) {
    m_context.screenPos = event->m_eventData->position;
    // A stick that vanishes under the thumb must not throw the grenade.
    TryUp(event->m_widget, event->m_eventData->interrupted);
}

void Joystick::TryUp(const Ref<GameObject>& trigger, bool canceled) {
    // Makes repeated calls harmless: whoever ends the touch first broadcasts, and later calls find
    // the state already Up.
    if (!Enabled() || m_context.state != EInputState::Down) return;
    if (ring && !alwaysVisible) ring->SetActive(false);
    if (knob) knob->SetLocalPosition({});
    m_context.state = EInputState::Up;
    m_context.triggerId = IdOf(trigger);
    // A click that timed out or became a drag stays None. Counting it here would turn the release
    // into a first press.
    if (m_context.clickProcess != EClickProcess::None) CountClick();
    if (canceled) m_context.isCanceled = true;
    // Sent on each release, even if the drag never became valid. isValid, moveVec and rate still
    // hold the last drag's values for the listeners, which is why they are cleared only after both
    // broadcasts.
    EventManager::instance().BroadCast(EventsOf(m_joystickType).ValidChanged, &m_context);
    EventManager::instance().BroadCast(EventsOf(m_joystickType).StateChanged, &m_context);

    m_context.isValid = false;
    // Listeners have seen the finished double click by now, so the next press starts again from
    // the first.
    if (m_context.clickProcess == EClickProcess::SecondClickUp) m_context.clickProcess = EClickProcess::None;
    m_context.moveVec = m_context.delta = {};
    m_context.rate = 0;
}

void Joystick::CountClick() {
    // Steps to the next enumerator, so None, first down, first up, second down and second up must
    // follow one another in EClickProcess. The timer restarts with each step.
    m_context.clickProcess = static_cast<EClickProcess>(static_cast<int32_t>(m_context.clickProcess) + 1);
    m_curTime = 0;
}

void Joystick::OnFrame() {
    using enum EClickProcess;
    const EClickProcess phase = m_context.clickProcess;
    if (phase == None) return;
    const bool pressed = phase == FirstClickDown || phase == SecondClickDown;
    // A press must end within m_clickInterval, and the second press must follow the first release
    // within m_doubleClickInterval. With a click interval of 0.2, a press held for 0.25 seconds
    // falls back to None, and its release no longer counts.
    const float limit = pressed ? m_clickInterval : phase == FirstClickUp ? m_doubleClickInterval : 0;
    m_curTime += Time::Delta();
    if (m_curTime < limit) return;
    m_context.clickProcess = None;
    m_curTime = 0;
}

} // namespace varno
