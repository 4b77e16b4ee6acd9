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
        Listen(ProxyModelIndex::PlayerPM_exp, [this](const ProxyModelUpdateEvent&) { heard += "exp "; });
        // Neither end needs to know the record.
        Listen(EventID::TeamMateChange, &LevelScreen::OnTeam);
    }
    void Redraw() { heard += "redraw "; }
    void OnTeam(const ElementList<TeamPlayer>&) { heard += "team "; }

    std::string heard;
};
DESCRIBE(LevelScreen, UIComponent) {}

TEST(Following, AScreenRedrawsForItsFieldAndTheWholeModelUntilItIsClosed) {
    LevelScreen& screen = GameObject::Create("screen").Add<LevelScreen>();
    screen.RegisterListener();
    const auto change = [&](ProxyModelIndex::Id id) {
        ProxyModelManager::instance().varnoProxyModelHandler().OnChange(id)(ProxyModelUpdateEvent());
        return std::exchange(screen.heard, "");
    };
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_level), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_exp), "exp ");
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM), "redraw ");
    EXPECT_EQ(change(ProxyModelIndex::ShopPM), "");
    EventManager::instance().BroadCast(EventID::TeamMateChange, nullptr);
    EXPECT_EQ(std::exchange(screen.heard, ""), "team ");

    screen.Close();
    EXPECT_EQ(change(ProxyModelIndex::PlayerPM_level) + change(ProxyModelIndex::PlayerPM), "");
}

} // namespace
