#pragma once

// A desktop has one pointer, and a match wants three fingers. So keys and a captured mouse touch the screen's own
// sticks and buttons, and nothing behind those knows the difference. The screen's template has the table, and
// content/input.yaml the keys of its names:
//
//     - DesktopFingers:
//         moveArea: MoveTouchArea
//         lookArea: CameraTouchArea
//         buttons:
//           - { input: Crouch, control: CrouchBtn }
//           - { input: Crouch, control: StandBtn } # of those that share a name, the first that is shown
//
// The first key that works a control captures the mouse; who played the last match so has it captured from the start.
// Escape frees it. So does, until it is gone again, whatever has a way back (BackKey), or takes the place of this
// screen.

#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/ui/pointer/Pointers.h"

namespace varno {

class DesktopFingers final : public Component {
public:
    struct Row {
        std::string input;
        Ref<GameObject> control;

        static void Describe(Fields<Row>& fields);
    };

    Ref<GameObject> moveArea, lookArea;
    std::vector<Row> buttons;
    // How far keys push the move stick, in units of the canvas: enough to run, and short of the edge where he would run
    // on alone.
    float push = 100;

    // Not his own fingers.
    static bool PlayedLast();

    void OnCreated() override;
    void OnFrame() override;
    void OnShown() override;
    void OnHidden() override;

private:
    // The numbers of the touches.
    enum : int32_t { MoveFinger = engine::Pointers::FirstKey, LookFinger, FirstButtonFinger };

    void LendMouse(bool isWanted);
    void NoteWhatPlays() const;
    void Walk();
    void Look();
    void PressButtons();
    // False for a control that is not shown.
    bool Press(int32_t finger, const Ref<GameObject>& control);
    void Lift(int32_t finger);
    void LiftAll();

    OrderedMap<int32_t, Vec2> places; // of the fingers that are down; the one that walks keeps where it landed
    float mouseRests = 0;             // for so many seconds
    bool hadMouse = false;            // until it was lent to another screen
};

} // namespace varno
