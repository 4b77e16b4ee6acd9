// The links are cut at one step between the login and the result of a match, and a player who only touches what leads
// onward must still get through a match and home, and find himself there as the server has him. `tools/endure.sh links`
// tries every cut, the tests a few. Another way to be cut off is one more Way, and a line in Cuts and in CutHimOff.
#include "engine/play/PrintScreen.h"
#include "engine/play/Thing.h"
#include "engine/play/Words.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "game/states/GameManager.h"
#include "practice/lobby/Queue.h"

#include "support/InMatch.h"

#include "varno_channels_generated.h"
#include "varno_protocol_generated.h"

#include <fmt/core.h>

namespace varno {
namespace {

using Channel = fb::VarnoChannel;

// Bits, so that a cut can be tested against one link: Battle & Lobby is 0, Both & Lobby is not.
enum Links { Lobby = 1, Battle = 2, Both = Lobby | Battle };
// With Request the server never acts on the message. With Answer it does, but the link is dead by
// then.
enum class Loss { Request, Answer };
// How he is cut off. In silence nobody closes anything: his game has to notice by itself. A restart ends the game too.
enum class Way { HangUp, Silence, Restart };

// The moment of a cut. The links in open are those that exist by then, and Cuts cuts them singly
// only when there are both.
struct Step {
    std::string name;
    Links open = Both;
    // Either when this is on the screen, or with a message, or when he has landed and done this.
    std::string sight;
    // The zero value means that no message is waited for, and SetUp then leaves the server's
    // handlers alone.
    Channel channel{};
    Loss loss{};
    std::string deed{};
};

// One test case: the moment, the kind of match, the links that die, and how they die.
struct Cut {
    Step step;
    bool titans = false;
    Links links = Both;
    // For so many seconds the server then answers nobody.
    int32_t absence = 0;
    Way way = Way::HangUp;

    // The test framework takes this as the name of the case, so it must be unique and made of
    // letters, digits and underscores, like Royale_FetchLost_Both_0s. The seconds appear only for
    // HangUp, as the other ways have no absence.
    std::string Name() const {
        const char* which = links == Both ? "Both" : links == Lobby ? "Lobby" : "Battle";
        const std::string how = way == Way::Silence   ? "Silence"
                                : way == Way::Restart ? "Restart"
                                                      : fmt::format("{}s", absence);
        return fmt::format("{}_{}_{}_{}", titans ? "Titans" : "Royale", step.name, which, how);
    }
};
// The test framework finds this by its name and prints the case with it, instead of its raw bytes.
void PrintTo(const Cut& cut, std::ostream* out) { *out << cut.Name(); }

// By name. In a squad, whose mates fight on without him.
using Deeds = std::vector<std::pair<std::string, std::string>>;
// The first word names the step, the second is the script that EndTheMatch plays just before the
// cut. Swimming only waits, so GoOn has to choose another place for his jump.
const Deeds deedsOnTheIsland = {
    {"Crouching", "touch CrouchBtn \n wait until the player crouches"},
    {"Lying", "touch GrovelBtn \n wait until the player lies"},
    {"Swimming", "wait until the player swims"},
    {"AtTheWheel",
     "let vehicle 17001 stand 2 ahead \n wait 1 \n strike f \n wait until the player has seat 0 \n wait 1"},
    {"InATitan", "put the player into a titan \n wait until touchable LeaveBtn within 20"},
    {"KnockedDown", "knock down the player \n wait 1"},
    {"Out", "kill the player \n wait until touchable \"Watch the team\""},
    {"Watching", "kill the player \n wait until touchable \"Watch the team\" \n touch \"Watch the team\" \n wait 1"},
};
const Deeds deedsInTheArena = {
    {"InATitan", "put the player into a titan \n wait until touchable CameraBtn within 20"},
    {"Dead", "kill the player \n wait 0.5"},
};

std::vector<Step> Steps(bool titans) {
    std::vector<Step> steps;
    // Each message gives two steps, one for each Loss.
    const auto addMessage = [&](const std::string& name, Links open, Channel channel) {
        steps.push_back({name + "Lost", open, "", channel, Loss::Request});
        steps.push_back({name + "Unanswered", open, "", channel, Loss::Answer});
    };
    // The way from the login to the landing is cut in the royale alone; the steps from the fetch
    // on are tried in both kinds of match.
    if (!titans) {
        steps.push_back({"LoginScreen", Lobby, "LoginPanel/StartBtn"});
        addMessage("Login", Lobby, Channel::E_LOBBY_LOGIN);
        steps.push_back({"Naming", Lobby, "NameInput"});
        addMessage("Name", Lobby, Channel::E_CREATE_CHARACTER);
        steps.push_back({"Hangar", Lobby, "VarNoBtn"});
        addMessage("Search", Lobby, Channel::E_I_WANT_FIGHT);
        steps.push_back({"Queue", Lobby, "\"00:03\" in MatchRoot"});
        addMessage("Confirmation", Both, Channel::E_MATCH_CONFIRM);
        steps.push_back({"Plane", Both, "ParrachuteBtn/Btn"});
        steps.push_back({"Parachute", Both, "ParaRushBtn"});
    }
    addMessage("Fetch", Both, Channel::E_FETCH_FIGHT_SCENE);
    steps.push_back({"Loading", Both, "LoadingPanel"});
    addMessage("Loaded", Both, Channel::E_LOADING_END);
    steps.push_back({"Fight", Both, "JumpBtn"});
    // Without sight, message or deed: EndTheMatch knows this step by its name.
    steps.push_back({"End", Both, ""});
    steps.push_back({"Result", Both, titans ? "TitanSettlementPanel" : "SettlementPanel"});
    addMessage("Leave", Both, Channel::E_LEAVE_FIGHT);
    for (const auto& [name, deed] : titans ? deedsInTheArena : deedsOnTheIsland) {
        steps.push_back({.name = name, .deed = deed});
    }
    return steps;
}

// Then the client gives up.
constexpr int32_t secondsOfAttempts = 50;

std::vector<Cut> Cuts() {
    // On either side of secondsOfAttempts: after 25 seconds the client is still trying, after 70
    // it has given up.
    constexpr int32_t aWhile = 25, tooLong = 70;
    std::vector<Cut> cuts;
    for (const bool titans : {false, true}) {
        // A step with one link gives five cuts: three absences, a silence and a restart. A step
        // with both gives seven, since each link is also cut alone, without absence.
        for (const Step& step : Steps(titans)) {
            for (const int32_t absence : {0, aWhile, tooLong}) cuts.push_back({step, titans, step.open, absence});
            for (const Way way : {Way::Silence, Way::Restart}) cuts.push_back({step, titans, step.open, 0, way});
            if (step.open != Both) continue;
            for (const Links links : {Lobby, Battle}) cuts.push_back({step, titans, links});
        }
    }
    if (std::getenv("VARNO_EVERY_CUT")) return cuts;
    const std::string few[] = {"Royale_NameUnanswered_Lobby_0s", "Royale_FetchLost_Both_0s",
                               "Titans_LoadedLost_Battle_0s",    "Titans_LeaveLost_Both_0s",
                               "Titans_Loading_Both_Silence",    "Royale_AtTheWheel_Both_Restart"};
    // Compares whole names, so whoever renames a step must rename it in the list too, or its case
    // silently drops out.
    std::erase_if(cuts, [&](const Cut& cut) { return !std::ranges::count(few, cut.Name()); });
    return cuts;
}

// The test plays the player through EndTheMatch and GoOn, while every frame runs LetTheNetworkFail
// behind his back. A cut comes from a sight in that frame, from a message in its handler or from
// EndTheMatch. From then on `left` remembers how the server had him, until WatchHisReturn has
// compared it.
struct CutLinks : InMatch, testing::WithParamInterface<Cut> {
    void SetUp() override {
        StartTheGame();
        // A deed is done in a squad, so that its match needs more people than the four of a solo
        // one.
        Server().matches.terms.players = cut.step.deed.empty() ? 4 : 8;
        Server().matches.terms.items = 0;
        if (cut.step.channel != Channel{}) LieInWaitForTheMessage();
        // The old function is copied into the new one and still runs first, so that the network
        // fails on what this frame has brought about.
        engine::Play::Frame() = [this, frame = engine::Play::Frame()] {
            frame();
            LetTheNetworkFail();
        };
    }

    static practice::GameServer& Server() { return Practice::Server(); }
    static engine::Thing ThingCalled(const std::string& name) {
        engine::Words words(name);
        return engine::Thing::Read(words);
    }
    static bool Sees(const std::string& name) { return !ThingCalled(name).Seen().empty(); }
    static bool Reaches(const std::string& name) {
        try {
            // Being seen is not enough. Place() may throw, and that counts here as out of reach,
            // not as a failed test.
            return Sees(name) && (ThingCalled(name).Place(), true);
        } catch (const GameError&) {
            return false;
        }
    }

    // ---- The network

    void CutHimOff() {
        // Only the first call cuts. Otherwise the links that he opens on his return would die as
        // well.
        if (std::exchange(wasCut, true)) return;
        for (const auto& client : Server().Clients()) {
            // A link over which a login came is the lobby's, any other the battle's. With links =
            // Battle, 2 & 1 leaves the first alive and 2 & 2 kills the second.
            const bool ofLobby = std::ranges::any_of(client->heard, [](const practice::Message& message) {
                return message.channel == ChannelId(Channel::E_LOBBY_LOGIN);
            });
            client->dead = cut.links & (ofLobby ? Lobby : Battle);
        }
        // The link is dead at once but closed only half a second later. In the other ways hangUpAt
        // stays infinite, and the server closes nothing.
        if (cut.way == Way::HangUp) hangUpAt = Time::RealNow() + 0.5;
        // Only noted here, since this may run inside a message handler; LetTheNetworkFail does it
        // in the frame.
        if (cut.way == Way::Restart) restarts = true;
        if (HisMatch() && cut.links & Battle) left = Standing::Of(HisMatch()->people.front()->fighter);
    }
    void LieInWaitForTheMessage() {
        usualAnswer = Server().On(cut.step.channel, [this](practice::Client& client, const std::string& payload) {
            CutHimOff();
            // A client whose link was spared gets its answer as usual, and so does everybody after
            // the cut. Only the dead one with a lost request goes without.
            if (!client.dead || cut.step.loss == Loss::Answer) usualAnswer(client, payload);
        });
    }
    void LetTheNetworkFail() {
        // Empty for steps with a message or a deed, which are not cut from here. JumpBtn counts
        // only once LoadingPanel is gone, and LoadingPanel only while it is there.
        const std::string& sight = cut.step.sight;
        // The controls of a match are there already behind the loading screen.
        if (!wasCut && !sight.empty() && Sees(sight) && Sees("LoadingPanel") == (sight == "LoadingPanel")) CutHimOff();
        if (std::exchange(restarts, false)) {
            // His last touch may have ended with the program.
            hasLeft = false;
            GameManager::instance().ChangeState(EStateType::LoginState);
        }
        WatchHisReturn();
        // Infinite until a cut by HangUp, so that nothing below happens before it.
        if (Time::RealNow() < hangUpAt) return;
        // Set anew in each frame: with an absence of 25 the server is away from hangUpAt until 25
        // seconds later, with 0 not at all.
        Server().SetAway(Time::RealNow() < hangUpAt + cut.absence);
        // Backwards, so that a link which leaves the list does not shift those still to be looked
        // at.
        for (size_t i = Server().Clients().size(); i-- > 0;) {
            if (Server().Clients()[i]->dead) Server().CutLink(Server().Clients()[i].get());
        }
    }

    // ---- The player as the server has him

    struct Standing {
        int32_t state, health, vehicle;
        Vec3 place;
        bool isAboard;

        static Standing Of(const practice::Fighter& fighter) {
            const RemoteFightPlayerPM& record = *fighter.record;
            return {record.playerState, record.hp, record.vehicleUId, fighter.Position(), record.gameStatus == 0};
        }
    };
    // A second after his game speaks again, it has not made anything else of him.
    void WatchHisReturn() {
        if (!left) return;
        if (!HisMatch()) return left.reset();
        const practice::Person& person = *HisMatch()->people.front();
        const Standing now = Standing::Of(person.fighter);
        // Who is out is not heard any more, and who is reborn rises.
        if (now.state == E_PLAYER_ST_DEAD || now.state == E_PLAYER_ST_REBORN) return left.reset();
        // While he is unheard, `left` follows the server's record. What is compared later is thus
        // his state at the end of the silence, and a wound he got during it is not held against
        // him.
        if (person.secondsUnheard > 0.3) {
            left = now;
            heardSince = Time::RealNow();
        } else if (Time::RealNow() > heardSince + 1) {
            // Emptied with the same step, so that he is compared once, and EndTheMatch may go on.
            const Standing before = *std::exchange(left, std::nullopt);
            if (before.isAboard) return;
            const bool falls = before.state == E_PLAYER_ST_PARACHUTING || before.state == E_PLAYER_ST_FALLING;
            // Nobody stays in the air for a lost link: he lands, some way on, and is not lifted up again.
            const bool lands = falls && now.state == E_PLAYER_ST_STAND;
            EXPECT_EQ(now.state, lands ? now.state : before.state);
            EXPECT_EQ(now.vehicle, before.vehicle);
            EXPECT_NEAR(now.health, before.health, 5);
            // Who stood may have moved by less than 1, who still falls by less than 25, and who
            // has landed by less than 100.
            EXPECT_LT(glm::distance(now.place, before.place), lands ? 100 : falls ? 25 : 1);
            // Up to here only the server's record was looked at; his own game must agree with it.
            EXPECT_EQ(InMatch::Host().playerState(), now.state);
        }
    }

    // ---- The player

    static practice::Match* HisMatch() {
        // Null before he has an account on the server and whenever he is in no match.
        practice::Account* account = Server().FindPlayer(7'100'001);
        return account ? Server().matches.Of(*account) : nullptr;
    }
    static bool IsHeardWalking() {
        // Measured where the server has him. If only his own game moved him, the link would not be
        // working.
        const Vec3 before = HisMatch()->people.front()->fighter.Position();
        Play("hold s for 1.5");
        // The match can end while he walks, so it is asked for again.
        return HisMatch() && glm::distance(before, HisMatch()->people.front()->fighter.Position()) > 1;
    }
    static bool HasControls() {
        // A swimmer may have EyeBtn instead of the others, but it counts only if the server also
        // has him swimming.
        const bool swims = HisMatch()->people.front()->fighter.State() == fb::PlayerState::PLAYER_ST_SWIM;
        return Reaches("JumpBtn") || Reaches("CameraBtn") || (swims && Reaches("EyeBtn"));
    }
    // Once he has shown that he can play in it.
    void EndTheMatch() {
        // Waits while `left` is set: killing or moving him before WatchHisReturn has compared him
        // would spoil the comparison.
        if (!HisMatch() || HisMatch()->Uid() == endedMatch || left) return;
        // Here it is no longer he who keeps the match going but his three mates, so they have to
        // die.
        if (Reaches("PreBtn")) {
            endedMatch = HisMatch()->Uid();
            return Play("kill mate 1 \n kill mate 2 \n kill mate 3");
        }
        // From a seat, from a titan or from the ground he must first get up, or he could not walk.
        for (const char* way : {"GetOffBtn", "LeaveBtn", "StandBtn"}) {
            if (Reaches(way)) Play(fmt::format("touch {} \n wait 1", way));
        }
        if (!HasControls()) return;
        // Leaves at once after the cut. A later round finds wasCut set and goes on to the end of
        // the match.
        if (!wasCut && !cut.step.deed.empty()) {
            Play("wait 1 \n" + cut.step.deed);
            return CutHimOff();
        }
        if (!IsHeardWalking()) return;
        endedMatch = HisMatch()->Uid();
        // Before the script that ends the match, so that the result comes when the link is already
        // dead.
        if (cut.step.name == "End") CutHimOff();
        Play(cut.titans ? "let the time left be 0" : "kill the player");
    }
    void ReadTheBox() {
        for (const engine::Sight& sight : ThingCalled("MessageBox/ContentText").Seen()) {
            const std::string text = sight.object->Get<engine::Text>()->String();
            EXPECT_TRUE(IsTrue(text)) << text;
            const std::string quoted = " \"" + text + '"';
            // The same box read twice in a row is told once.
            if (!told.ends_with(quoted)) told += quoted;
        }
    }
    bool IsTrue(std::string_view text) const {
        // A lie once he has touched the button that leaves the result. Texts not known here count
        // as true.
        if (text.starts_with("Your last match is still running")) return !hasLeft;
        if (text.starts_with("The connection to the server is lost")) return cut.absence > secondsOfAttempts;
        return true;
    }
    // False when he can only wait.
    bool GoOn() {
        if (Reaches("NameInput") && !Sees("\"Robin\"")) Play("touch NameInput \n type \"Robin\"");
        const bool swims = cut.step.name == "Swimming";
        if (Sees("ParrachuteBtn/Btn") && HisMatch()) {
            Play(swims ? "let the jump begin over 1868 1352" : "let the jump begin over 1560 1310");
        }
        // In order of precedence: a box is answered before anything else. Only the first button in
        // reach is touched, then the caller looks again.
        for (const char* way : {"MessageBox/Button1", "NoticePanel/ConfirmBtn", "LoginPanel/StartBtn", "BtnSelect",
                                "CreateBtn", "\"Start without\"",
                                cut.titans              ? "TFLobbyPanelNews/TitanBtn"
                                : cut.step.deed.empty() ? "SoloBtn"
                                                        : "QuadraBtn",
                                "VarNoBtn", "ParrachuteBtn/Btn", "BattleRewardPop/Close", "SettlementPanel/ReturnBtn",
                                "TitanSettlementPanel/ReturnBtn"}) {
            if (!Reaches(way)) continue;
            // Before the touch, which may close the box.
            ReadTheBox();
            sawResult = sawResult || Sees("SettlementPanel") || Sees("TitanSettlementPanel");
            // Fits the panels of both kinds of match, as the longer name ends with the shorter.
            hasLeft = hasLeft || std::string_view(way).ends_with("SettlementPanel/ReturnBtn");
            Play(fmt::format("touch {}", way));
            return true;
        }
        return false;
    }
    bool IsHome() const {
        // The lobby is also there before the match, so the result must have been seen. The server
        // must have him in the lobby too, over a link that lives.
        return sawResult && Reaches("TFLobbyPanelNews/TitanBtn") && !Server().Clients().empty() && !Client().dead &&
               IsInLobby(Account());
    }

    const Cut cut = GetParam();
    practice::GameServer::Answer usualAnswer;
    bool wasCut = false, restarts = false, sawResult = false;
    // His match, with its result.
    bool hasLeft = false;
    double hangUpAt = INFINITY;
    // Keeps EndTheMatch from ending the same match twice.
    int32_t endedMatch = 0;
    std::string told;
    // While his match goes on without him.
    std::optional<Standing> left;
    // Infinite, so that nothing is compared until a silence has been noticed.
    double heardSince = INFINITY;
};

TEST_P(CutLinks, ThePlayerIsBackOrToldOrCanGoOn) {
    // A little more than the client takes to give a link up.
    constexpr double patience = 65, allTheTime = 300;
    // Every touch starts the wait anew. Too long without one means that he is stuck; touching for
    // 300 seconds without getting home means that he goes in circles.
    double lastTouch = 0, longestWait = 0;
    while (!IsHome() && !HasFailure()) {
        EndTheMatch();
        if (GoOn()) lastTouch = Time::RealNow();
        engine::Play::Wait(0.5);
        longestWait = std::max(longestWait, Time::RealNow() - lastTouch);
        ASSERT_TRUE(longestWait < patience && Time::RealNow() < allTheTime)
            << (longestWait < patience ? "he goes in circles" : "he waits in vain") << ", told" << told << "\n"
            << engine::PrintScreen();
    }
    // Without a cut the way home would prove nothing.
    EXPECT_TRUE(wasCut);
    fmt::print("{}: home after {:.0f} s, waited {:.0f} s at most, told{}\n", cut.Name(), Time::RealNow(), longestWait,
               told.empty() ? " nothing" : told);
}

INSTANTIATE_TEST_SUITE_P(, CutLinks, testing::ValuesIn(Cuts()), [](const auto& info) { return info.param.Name(); });

} // namespace
} // namespace varno
