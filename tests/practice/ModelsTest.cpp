// What the server keeps for a player, and what the player's client sees of it.
#include "engine/base/Log.h"
#include "net/session/JovLobbyClient.h"
#include "practice/Account.h"
#include "practice/match/Fighter.h"
#include "practice/match/News.h"
#include "practice/model/ModelWriter.h"
#include "practice/samples/Samples.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/ProxyModelPlugin.h"

#include "support/Online.h"
#include "varno_pb.pb.h"

#include <boost/pfr.hpp>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gtest/gtest.h>

namespace {

using namespace varno;
using practice::Account;

// Turns a state into text by way of its snapshot, so that the server's and the client's state can
// be compared whole and a difference can be read in the test's output.
template<class State> std::string Written(const State& state) {
    common_pb::PMPackDTO pack;
    practice::WriteModel(pack, practice::SnapshotOf(state));
    return pack.DebugString();
}

// Runs the server and the game's client in one process. The account and the match are the server's
// side, which the tests change; game is the client's side, which may change only through messages.
// Each event that the client raises is noted in told and how, one entry in each, so the same index
// means the same event.
struct Models : testing::Test, Trackable {
    // The order matters: the listeners must be in place before Connect, or the events of the login
    // would be missed. The account can be asked for only when the client is in, and the match is
    // built from it. atLogin is copied before the match is shown, so it holds the login's events
    // alone.
    Models() {
        InstallProxyModel();
        for (auto& [id, listener] : game.eventHandlers) {
            listener.BubbleEventHandler.Add(this, [this](const ProxyModelUpdateEvent& event) {
                told.push_back(event.eventType);
                how.push_back(fmt::format("way {} keys {}", static_cast<int32_t>(event.updateWay), event.curs));
            });
        }
        JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
        RunOnline(1);
        account = &server.AccountOf(Guest());
        atLogin = told;
        match.emplace(*account);
        for (practice::ModelBase* model : All()) model->ShowTo(Guest());
        RunOnline(1);
    }

    practice::Client& Guest() { return *server.Clients().at(0); }
    // Account lists its own models, but the three of the match are named by hand. Whoever adds one
    // to the match must add it here and in ExpectMirrored, or its changes are neither told nor
    // compared.
    std::vector<practice::ModelBase*> All() {
        std::vector<practice::ModelBase*> all = account->Models();
        all.insert(all.end(), {&match->fight, &match->zones, &match->titanFight});
        return all;
    }

    // Each model says the same here and there.
    void ExpectMirrored() {
        const auto compare = [&]<class State>(practice::Model<State>& model) {
            EXPECT_EQ(Written(*Mirrored<State>()), Written(*model)) << State::cacheId;
        };
        // Walks through the members of Account and compares those that are models, so a new one is
        // covered without a change here. Boost.PFR can do this only as long as Account stays an
        // aggregate.
        boost::pfr::for_each_field(*account, [&]<class Field>(Field& field) {
            if constexpr (std::derived_from<Field, practice::ModelBase>) compare(field);
        });
        compare(match->fight);
        compare(match->zones);
        compare(match->titanFight);
    }
    // Finds the client's copy by the type of the state. GameSystemPM is the exception, since it
    // belongs to another handler than the rest.
    template<class State> const Shared<State>& Mirrored() {
        if constexpr (std::is_same_v<State, duskmoray::GameSystemPM>) {
            return ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM();
        } else {
            return game.Get<State>();
        }
    }

    practice::GameServer server;
    ProxyModelHandler& game = ProxyModelManager::instance().varnoProxyModelHandler();
    std::vector<int32_t> told, atLogin;
    std::vector<std::string> how;
    Account* account = nullptr;
    std::optional<practice::SampleMatch> match;
};

TEST_F(Models, ArriveWholeAtTheLogin) {
    // Counted in atLogin and not in told, which by now holds the models of the match as well.
    ASSERT_EQ(atLogin.size(), 13u) << "the lobby's models once each, but for the marquee";
    EXPECT_EQ(atLogin.back(), ProxyModelIndex::PlayerPM);
    EXPECT_EQ(std::ranges::count(atLogin, ProxyModelIndex::FightScenePM), 0);
    EXPECT_EQ(game.PlayerPM()->nickname, "Robin");
    EXPECT_EQ(game.FightScenePM()->remotePlayers.Count(), 2u);
    ExpectMirrored();
}

TEST_F(Models, FollowEveryChange) {
    using Id = ProxyModelIndex;
    // The cases share one account and one match, and later ones build on earlier ones: weapon 2 of
    // player 12 is added first, then its slot 4, then the rid in that slot. Each expected event
    // names the innermost field that changed, except where a whole entry was added or removed. The
    // last case changes no field but tells a trigger directly.
    const struct {
        std::function<void(Account&, practice::SampleMatch&)> change;
        std::vector<int32_t> events;
    } cases[] = {
        {[](Account& a, auto& m) { a.player->cash1 -= 60, a.player->level = 8; },
         {Id::PlayerPM_cash1, Id::PlayerPM_level}},
        {[](Account& a, auto& m) { a.player->nickname = "Robyn"; }, {Id::PlayerPM_nickname}},
        {[](Account& a, auto& m) { a.player->chipMap[74001] = 13; }, {Id::PlayerPM_chipMap}},
        {[](Account& a, auto& m) { a.player->agents = std::vector{41001, 41002, 41003}; }, {Id::PlayerPM_agents}},
        {[](Account& a, auto& m) { a.player->dailyTasks.Get(2)->count = 1; }, {Id::PlayerPM_dailyTasks_count}},
        {[](Account& a, auto& m) { a.pilot->titans.Get(a.pilot->activeTitan)->mainboards.Get(2)->name = "Storm"; },
         {Id::PilotPM_titans_mainboards_name}},
        {[](Account& a, auto& m) {
             // One event for each key: removing 203 and adding 204 are told separately, though
             // both happen before the same Tell.
             m.fight->spawnItems.Remove(203), m.fight->spawnItems[204] = MakeShared<SpawnItemPM>(204);
         },
         {Id::FightScenePM_spawnItems, Id::FightScenePM_spawnItems}},
        {[](Account& a, auto& m) {
             m.fight->remotePlayers.Get(12)->weaponSlot[2] = MakeShared<WeaponPM>(2, 102, 13002);
         },
         {Id::FightScenePM_remotePlayers_weaponSlot}},
        {[](Account& a, auto& m) {
             m.fight->remotePlayers.Get(12)->weaponSlot.Get(2)->slots[4] = MakeShared<WeaponAccessoriesPM>(4);
         },
         {Id::FightScenePM_remotePlayers_weaponSlot_slots}},
        {[](Account& a, auto& m) { m.fight->remotePlayers.Get(12)->weaponSlot.Get(2)->slots.Get(4)->rid = 14002; },
         {Id::FightScenePM_remotePlayers_weaponSlot_slots_rid}},
        {[](Account& a, auto& m) { m.fight->remotePlayers.Get(12)->spawnTitan->rid = 71001; },
         {Id::FightScenePM_remotePlayers_spawnTitan_rid}},
        {[](Account& a, auto& m) { m.fight->vehicles.Get(501)->pos = Vec3(1, 2, 3); }, {Id::FightScenePM_vehicles_pos}},
        {[](Account& a, auto& m) { a.fightPlayer->backpack->items.Get(11001)->count = 30; },
         {Id::FightPlayerPM_backpack_items_count}},
        {[](Account& a, auto& m) { m.zones->safeZoneShrinkStart = true; }, {Id::VarnoScenePM_safeZoneShrinkStart}},
        {[](Account& a, auto& m) { a.player.Tell(&PlayerPM::signGetItemTrigger, false, pb::GoodsExchangePackDTO()); },
         {Id::PlayerPM_signGetItemTrigger}},
    };
    for (const auto& [change, events] : cases) {
        told.clear();
        change(*account, *match);
        // A change to a state sends nothing by itself. Tell finds what differs from what was told
        // before, and it is called on all models to show that those without a change stay silent.
        for (practice::ModelBase* model : All()) model->Tell();
        RunOnline(0.2);
        // The whole list is compared, so an event too many fails as surely as a missing one.
        EXPECT_EQ(told, events);
        ExpectMirrored();
    }
}

TEST_F(Models, TellAFieldOnceWhetherItHasChangedOrNot) {
    using Id = ProxyModelIndex;
    // A field that is named to Tell is told even if unchanged. Other changes of the model go out
    // with it, but the named field comes last and only once: with cash1 and level both new,
    // Tell(cash1) gives level, then cash1. The keys are those on the way to the field, such as the
    // titan and its mainboard 2 for a name deep inside.
    const struct {
        std::function<void(Account&, practice::SampleMatch&)> tell;
        std::vector<int32_t> events;
        std::string last;
    } cases[] = {
        {[](Account& a, auto& m) { a.player.Tell(a.player->level); }, {Id::PlayerPM_level}, "way 0 keys []"},
        {[](Account& a, auto& m) { a.player->cash1 = 1, a.player->level = 2, a.player.Tell(a.player->cash1); },
         {Id::PlayerPM_level, Id::PlayerPM_cash1},
         "way 0 keys []"},
        {[](Account& a, auto& m) { a.pilot.Tell(a.pilot->titans.Get(a.pilot->activeTitan)->mainboards.Get(2)->name); },
         {Id::PilotPM_titans_mainboards_name},
         fmt::format("way 0 keys [{}, 2]", account->pilot->activeTitan)},
        {[](Account& a, auto& m) { m.fight.Tell(m.fight->remotePlayers.Get(12)->spawnTitan->rid); },
         {Id::FightScenePM_remotePlayers_spawnTitan_rid},
         "way 0 keys [12]"},
        {[](Account& a, auto& m) { a.player->dailyTasks.Remove(2), a.player.Tell(a.player->dailyTasks); },
         {Id::PlayerPM_dailyTasks},
         "way 2 keys []"},
        {[](Account& a, auto& m) { a.player.Tell(a.player->chipMap); }, {Id::PlayerPM_chipMap}, "way 2 keys [74001]"},
    };
    for (const auto& [tell, events, last] : cases) {
        told.clear();
        tell(*account, *match);
        RunOnline(0.2);
        // Must stop here on a mismatch: how is not cleared between cases, so its last entry could
        // otherwise be one of an earlier case.
        ASSERT_EQ(told, events);
        EXPECT_EQ(how.back(), last);
        ExpectMirrored();
    }
    // Tell wants the field itself, as a part of the model. A copy with the same value belongs to
    // no model and is refused with an exception.
    const int32_t copy = account->player->level;
    EXPECT_THROW(account->player.Tell(copy), GameError);
}

TEST_F(Models, NameTheKeyOfWhatIsAddedAndMoveDoorsByUpdates) {
    auto& fight = match->fight;
    how.clear();
    fight->remotePlayers.Get(12)->weaponSlot[2] = MakeShared<WeaponPM>(2, 102, 13002);
    fight.Tell();
    // Tell follows each state, since a single call after the loop could see only the last value of
    // door 977. Setting it to 0 keeps the key, and so counts as an update too.
    for (int32_t state : {1, 0}) {
        fight->doors[977] = state;
        fight.Tell();
    }
    RunOnline(0.2);
    EXPECT_EQ(how, (std::vector<std::string>{"way 0 keys [12, 2]", "way 2 keys [977]", "way 2 keys [977]"}));
}

TEST_F(Models, NewsAreHeardInTheOrderInWhichTheyWereSaid) {
    using Id = ProxyModelIndex;
    auto& fight = match->fight;
    RemoteFightPlayerPM& player = *fight->remotePlayers.begin()->value;
    practice::Fighter fighter;
    practice::People people;
    practice::Person& person = *people.emplace_back(std::make_unique<practice::Person>(*account, fighter));
    // SendTo needs to know whose client is to hear the news, and this person was made by hand
    // without a link.
    person.link = &Guest();
    practice::News news(fight, people);
    // Three calls but only two events are expected: the second 5 says nothing new.
    for (const int32_t health : {7, 5, 5}) {
        player.hp = health;
        news.OfPlayer(player.uid);
    }
    ++account->fightPlayer->energy;
    news.OfOwn(person);
    fight->spawnItems.Add(77, MakeShared<SpawnItemPM>(77));
    news.OfItem(77);
    // Naming the field makes it news although it has not changed. It also stands between the
    // coming and the going of item 77, so the expected list can prove the order.
    news.OfPlayer(player.uid, player.clientAction);
    fight->spawnItems.Remove(77);
    // The item is gone again before anything is sent, and still both events arrive. News must
    // therefore take down what it is told at the moment of each call, not look it up in SendTo.
    news.OfItem(77);
    told.clear();
    news.SendTo(person);
    fight.Tell(); // finds nothing more
    RunOnline(0.2);
    EXPECT_EQ(told, (std::vector<int32_t>{Id::FightScenePM_remotePlayers_hp, Id::FightScenePM_remotePlayers_hp,
                                          Id::FightPlayerPM_energy, Id::FightScenePM_spawnItems,
                                          Id::FightScenePM_remotePlayers_clientAction, Id::FightScenePM_spawnItems}));
    ExpectMirrored();
}

TEST_F(Models, AreToldOnceToWhoAsksTwice) {
    // The constructor has already shown this model to the same client. Asking again sends it whole
    // once more, but must not enter him twice, or level would be told twice.
    account->player.ShowTo(Guest());
    account->player->level = 9;
    account->player.Tell();
    // Late enough to clear: what was sent above reaches the client only during RunOnline.
    told.clear();
    RunOnline(0.2);
    EXPECT_EQ(told, (std::vector<int32_t>{ProxyModelIndex::PlayerPM, ProxyModelIndex::PlayerPM_level}));
}

TEST_F(Models, ABrokenMessageHarmsNothingButItself) {
    LogCapture log;
    // Both bad messages go ahead of a good one on the same link. That level still becomes 9 shows
    // that neither of them ended the link or held up what came after.
    Guest().Send(2, "\x0a\x05");
    Guest().Send(3, "what is this?");
    account->player->level = 9;
    account->player.Tell();
    RunOnline(0.2);
    EXPECT_EQ(game.PlayerPM()->level, 9);
    ExpectMirrored();
}

} // namespace
