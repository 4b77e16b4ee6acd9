#pragma once

// Leads a newcomer through a table of steps, which stands in the overlay's template. A step says what the overlay
// shows, and what the player must do to get to the next:
//
//     - { text: 923821, hint: Stick, mask: RightHalf, marker: 1, until: Reached }
//
// The steps on foot are taken on the shooting range, and end with the closing page. Those for the titan lie over an
// ordinary titan match, which goes on without them.

#include "ui/UIComponent.h"

namespace varno {

class TutorialScript final : public UIComponent {
public:
    // Most are states, so that a player who is ahead of the script is not asked twice. Reached and Faced mean the
    // marker.
    enum class Goal { Touched, Reached, Faced, AtAnItem, Armed, Killed, Charged, InTitan };

    struct Step {
        // Without one it is the start page.
        int32_t text = 0;
        int32_t box = 0;
        // Children of the overlay's inventories.
        Ref<GameObject> arrow, circle, hint, mask;
        // The rids of an area trigger and a damage area of the tutorial's row.
        int32_t marker = 0, zone = 0;
        Goal until = Goal::Touched;
        // Shown only while he is inside it.
        bool inTitan = false;
        // Left out for a titan with a single one.
        bool ofTwoWeapons = false;

        static void Describe(Fields<Step>& fields);
    };

    std::vector<Step> onFoot, forTheTitan;

    void OnFrame() override;

private:
    void RegisterListener() override;

    const std::vector<Step>& Steps() const;
    // Null before the first and after the last.
    const Step* Current() const;
    void HideWhatIsNotThere();
    void Next();
    void Show(const Step& step);
    bool IsReached(Goal goal) const;
    void Finish();
    void Leave() const;

    int32_t index = -1;
    Ref<GameObject> marker;
    bool isNearItem = false, isHidden = false;
};

} // namespace varno
