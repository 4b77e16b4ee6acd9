/*
 * Checks which callbacks of a small screen run when events reach the listeners of the shared model
 * handler. The local change function builds an event with the given keys, passes it straight to
 * the listener of one id, and takes what the screen wrote down, so nothing is left over for the
 * next expectation. The screen has to register before the first event, and after Close it must
 * stay silent.
 */
#include "battle/BattleEvents.h"
#include "hud/HudEvents.h"
#include "lobby/LobbyEvents.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIComponent.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

class LevelScreen final : public UIComponent {
public:
    void RegisterListener() override {
        Follow(ProxyModelIndex::PlayerPM_level, &LevelScreen::Redraw);
        // The function is asked for the key at each event, not once on registration: when shownUid
        // goes from 7 to 8, key 8 redraws without a new call.
        FollowRecord(ProxyModelIndex::FightScenePM_remotePlayers_hp, [this] { return shownUid; }, &LevelScreen::Redraw);
        Listen(ProxyModelIndex::PlayerPM_exp, [this](const ProxyModelUpdateEvent&) { heard += "exp "; });
        // Neither end needs to know the record.
        Listen(EventID::TeamMateChange, &LevelScreen::OnTeam);
    }
    void Redraw() { heard += "redraw "; }
    void OnTeam(const ElementList<TeamPlayer>&) { heard += "team "; }

    std::string heard;
    int32_t shownUid = 7;
};
DESCRIBE(LevelScreen, UIComponent) {}

TEST(Following, AScreenRedrawsForItsFieldAndTheWholeModelUntilItIsClosed) {
    LevelScreen& screen = GameObject::Create("screen").Add<LevelScreen>();
    screen.RegisterListener();
    const auto change = [&](ProxyModelIndex::Id id, std::vector<int32_t> keys = {}) {
        ProxyModelUpdateEvent event;
        event.curs = std::move(keys);
        ProxyModelManager::instance().varnoProxyModelHandler().OnChange(id)(event);
        return std::exchange(screen.heard, "");
    };
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_level), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_exp), "exp ");
    // An event for the whole model reaches the follower of the level but not the plain listener on
    // exp, so no "exp " is heard.
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::ShopPM), "");

    // Of the people it shows one.
    EXPECT_EQ(change(ProxyModelIndex::FightScenePM_remotePlayers_hp, {7}), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::FightScenePM_remotePlayers_hp, {8}), "");
    screen.shownUid = 8;
    EXPECT_EQ(change(ProxyModelIndex::FightScenePM_remotePlayers_hp, {8}), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::FightScenePM), "redraw ");

    EventManager::instance().BroadCast(EventID::TeamMateChange, nullptr);
    EXPECT_EQ(std::exchange(screen.heard, ""), "team ");

    screen.Close();
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_level) + change(ProxyModelIndex::PlayerPM), "");
    EXPECT_EQ(change(ProxyModelIndex::FightScenePM), "");
}

} // namespace
