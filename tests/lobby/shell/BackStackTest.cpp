/*
 * Drives the stack of open panels with short scripts and compares it, after each script, with a
 * line of text. Play turns every word into one call on the container or on a panel, Stack writes
 * down what is left and what is hidden, and heard collects the head shot event as plus and minus.
 * The panels are bare components whose kind is read from their names, so no real screen is needed.
 */
#include "lobby/shell/ReturnPanelContainer.h"

#include "core/events/EventManager.h"
#include "lobby/Install.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

#include <map>
#include <sstream>

namespace varno {
namespace {

// Panels are named by the first letter of their kind, X being a transition.
struct BackStack : testing::Test, Trackable {
    BackStack() {
        InstallLobby();
        subscriptions.Listen(EventID::LobbyTopHeadShot, this, [this](bool seen) { heard += seen ? '+' : '-'; });
    }

    // Made when first named and used again afterwards, also by later cases. One that was destroyed
    // is made anew. "S" and "S2" are two panels of the same kind.
    UIComponent& Panel(const std::string& name) {
        Ref<UIComponent>& panel = panels[name];
        if (!panel) panel = &GameObject::Create(name).Add<UIComponent>();
        return *panel;
    }
    // "S" opens, "<S" returns, "!S" is destroyed, "home" goes back to the root.
    void Play(const std::string& steps) {
        std::istringstream words(steps);
        for (std::string word; words >> word;) {
            if (word == "home") {
                ReturnPanelContainer::ForceReturnToRoot();
            } else if (word[0] == '<') {
                ReturnPanelContainer::ReturnAndHide(Panel(word.substr(1)));
            } else if (word[0] == '!') {
                Panel(word.substr(1)).Object().Destroy();
                // Gives the destruction time to take effect before the next word is read.
                RunFor(0.1);
            } else {
                // The kinds are numbered from 100 in the order of these letters, so S is 101 and X
                // is 105. Names have to begin with one of the six.
                Panel(word).SetPanelType(PanelType(100 + std::string_view("RSTPFX").find(word[0])));
                Panel(word).SetActive(true);
            }
        }
    }
    // From the bottom up; hidden ones stand in brackets.
    static std::string Stack() {
        std::string all;
        // Reads each entry without a check, so the stack must hold no destroyed panel when this is
        // called.
        for (const Ref<UIComponent>& panel : ReturnPanelContainer::GetUIComponentStack()) {
            all += panel->Object().Active() ? panel->Object().Name() : "(" + panel->Object().Name() + ")";
        }
        return all;
    }

    std::map<std::string, Ref<UIComponent>> panels;
    Subscriptions subscriptions;
    std::string heard;
};

// In "R S T <T <S", S hides R with a minus, T hides S in silence, and the two returns show S and
// then R, the latter with a plus: "R" and "-+". In "R S T <S" the return of a panel that is not on
// top changes nothing.
TEST_F(BackStack, EachKindHidesItsOwnShareAndGivesItBack) {
    const struct {
        const char *steps, *stack, *heard;
    } cases[] = {
        {"R S P S2", "(R)S2", "--"}, {"R S T", "(R)(S)T", "-"},        {"R S T <T", "(R)S", "-"},
        {"R S T <T <S", "R", "-+"},  {"R P P2 T", "(R)(P)(P2)T", "-"}, {"R P P2 T <T", "RPP2", "-+"},
        {"R S S", "(R)S", "-"},      {"R S T S", "(R)S", "--"},        {"R S T X", "(R)X", "--"},
        {"R F", "(R)F", ""},         {"R S T home", "R", "-+"},        {"R S T <S", "(R)(S)T", "-"},
        {"R S !S T", "", "-"},       {"R S T !S <T", "R", "-+"},       {"R S T !S S2", "(R)S2", "--"},
        {"R S !S home", "R", "-+"},
    };
    // The container is not reset between cases. Each begins with R, which has to start the stack
    // afresh and without an event.
    for (const auto& each : cases) {
        heard.clear();
        Play(each.steps);
        EXPECT_EQ(Stack(), each.stack) << each.steps;
        EXPECT_EQ(heard, each.heard) << each.steps;
    }
}

TEST_F(BackStack, MayBeUsedByThoseWhoHearOfIt) {
    Play("R S T");
    // This listener empties the stack while the container is still on its way home. The root must
    // end up shown and S hidden all the same.
    subscriptions.Listen(EventID::LobbyTopHeadShot, this, [](bool) { ReturnPanelContainer::ClearStack(); });
    Play("home");
    EXPECT_EQ(Stack(), "");
    EXPECT_TRUE(Panel("R").IsActive());
    EXPECT_FALSE(Panel("S").IsActive());
}

} // namespace
} // namespace varno
