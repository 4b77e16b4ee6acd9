/*
 * Takes a player through the whole login against a practice server: the HTTP request to
 * /api/login, the lobby link opened with the address and ticket from its answer, and the player
 * model that the lobby sends. The tests replace single steps through OnPath, On or the server's
 * gate, then check the login state, the visible text and the stored account. Login is another name
 * for the Session fixture, so its helpers carry the usual order: LogIn, then Create, then LogOut.
 * Accounts stay on the server between links, which lets a test come back as the same player.
 */
#include "net/session/Session.h"

#include "engine/platform/Preferences.h"
#include "net/session/JovVersion.h"
#include "net/session/SdkPref.h"
#include "net/session/SessionState.h"
#include "net/session/requests/MatchRequests.h"

#include "common_generated.h"
#include "economy_generated.h"

#include <set>

namespace varno {
namespace {

using Login = Session;
using enum ELoginState;
using enum fb::VarnoChannel;

TEST_F(Login, ANewGuestMakesACharacterAndFindsItAgain) {
    login.Login("a phone");
    EXPECT_TRUE(Spins());
    RunOnline(1.5);
    EXPECT_EQ(login.State(), E_LOGIN_ST_ONLINE);
    EXPECT_FALSE(Spins());
    EXPECT_TRUE(Models().PlayerPM()->createCharacterTrigger);
    EXPECT_EQ(login.HostPlayerID(), Guest().userId);
    EXPECT_EQ(Heard(E_DEVICE_DATA), 1);
    // Both values are copied, because Guest() refers to the client of the present link and that
    // one is gone after LogOut.
    const int32_t uid = Guest().userId;
    const std::string token = Guest().token;

    // The blanks around the name are there to be cut off: after the next login the nickname reads
    // Kim.
    Create(" Kim ");
    EXPECT_EQ(Models().PlayerPM()->nation, 35002);
    LogOut();
    EXPECT_EQ(login.State(), E_LOGIN_ST_OFFLINE);
    EXPECT_FALSE(Shows(SessionText::LoginFailed)) << "a lost link is no failed login";

    LogIn();
    EXPECT_EQ(login.HostPlayerID(), uid);
    EXPECT_EQ(Models().PlayerPM()->nickname, "Kim");
    EXPECT_FALSE(Models().PlayerPM()->createCharacterTrigger);
    // Guest() is now the client of the second link, whose list began empty, so 0 means that the
    // device data was not sent again.
    EXPECT_EQ(Heard(E_DEVICE_DATA), 0) << "once is enough";
    // Neither the token nor the device name may appear in the log.
    for (const std::string& secret : {token, std::string("a phone")}) EXPECT_FALSE(windows.log.Contains(secret));
}

TEST_F(Login, NamesThatAreEmptyOrTakenAreRefused) {
    // The first account takes the name Kim. The login from another phone then makes a second
    // account, which has no character yet.
    EnterLobby();
    LogOut();
    LogIn("another phone");
    const Row errors = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    // Both names are refused, so the account is still without a character when the second one is
    // tried. The two blanks count as no name.
    for (const auto& [name, error] : {std::pair("Kim", errors->NameRepetition()), std::pair("  ", errors->NoName())}) {
        Create(name);
        EXPECT_EQ(ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM()->status, error);
        EXPECT_FALSE(server.AccountOf(Guest()).HasCharacter());
    }
}

TEST_F(Login, ANameIsNoLongerThanTheGameLetsAnybodyType) {
    EnterLobby();
    LogOut();
    LogIn("another phone");
    // An overlong name is cut, not refused: of the million letters the first 15 remain.
    Create(std::string(1'000'000, 'x'));
    EXPECT_EQ(Models().PlayerPM()->nickname, std::string(15, 'x'));
}

TEST_F(Login, WhatANewCharacterOwnsHasUidsOfItsOwnAndEveryTitanItsPages) {
    EnterLobby();
    const PilotPM& pilot = *Models().PilotPM();
    // One set serves all five collections, so a uid shared by a titan and a chip fails just like
    // one used twice among the titans.
    std::set<int32_t> uids;
    const auto count = [&](const auto& owned) {
        // The second part of insert's result is false when the uid was already there.
        for (const auto& [uid, item] : owned) EXPECT_TRUE(uids.insert(uid).second) << uid;
    };
    count(pilot.titans);
    count(pilot.titanFirearms);
    count(pilot.pilotFirearms);
    count(pilot.equipments);
    count(pilot.titanChips);
    EXPECT_TRUE(pilot.titans.Contains(pilot.activeTitan));
    for (const auto& [uid, titan] : pilot.titans) EXPECT_TRUE(titan->mainboards.Contains(titan->activeMainboard));
}

TEST_F(Login, TheServerAnswersAlsoWhenNothingHasChanged) {
    // Set before the login, because the region reaches the client with the host info that the
    // login brings.
    server.gate.european = true;
    EnterLobby();
    EXPECT_TRUE(Lobby().hostInfo()->isFromEUROPA);
    EXPECT_FALSE(Models().PlayerPM()->confirmGDRP);
    // The rejection comes first, while confirmGDRP is still false: it changes nothing and must be
    // answered all the same. The confirmation after it leaves the flag true, as the last line of
    // the test expects.
    const std::pair<fb::VarnoChannel, ProxyModelIndex::Id> cases[] = {
        {E_REJECT_GDRP, ProxyModelIndex::PlayerPM_confirmGDRP},
        {E_CONFIRM_GDRP, ProxyModelIndex::PlayerPM_confirmGDRP},
        {E_FETCH_PLAYER_GAME_STATUS, ProxyModelIndex::PlayerPM_status},
        {E_FETCH_ADV_DATA, ProxyModelIndex::AdvPM_advData},
        {E_FETCH_REWARD_MAIL_DATA, ProxyModelIndex::MailDataPM_notGainedRewardMails},
    };
    for (const auto& [request, field] : cases) {
        int32_t answers = 0;
        // Declared after the counter, so it is destroyed before the variable its callback writes
        // to.
        Subscriptions subscriptions;
        subscriptions.Listen(field, this, [&] { ++answers; });
        Lobby().Send(Packet::Empty(request));
        RunOnline(0.5);
        EXPECT_EQ(answers, 1) << field;
    }
    EXPECT_TRUE(Models().PlayerPM()->confirmGDRP);
}

TEST_F(Login, ALinkOpensOnlyWithItsOwnTicket) {
    EnterLobby();
    // A copy, taken while the link is open. The wrong tickets are made from it and differ in one
    // field each.
    const HostInfo good = *Lobby().hostInfo();
    LogOut();
    HostInfo wrongToken = good, wrongUser = good;
    wrongToken.token = "a guess";
    ++wrongUser.uid;
    // The right ticket comes last and shows that two refused attempts have not used it up. The
    // list takes its type from the first entry, which is why that one spells out std::pair.
    for (const auto& [host, admitted] : {std::pair(wrongToken, false), {wrongUser, false}, {good, true}}) {
        Lobby().Connect(MakeShared<HostInfo>(host));
        RunOnline(0.5);
        EXPECT_EQ(Lobby().IsConnected(), admitted);
    }
}

TEST_F(Login, ARefusalSaysWhyAndOnlyAPlainOneForgetsTheBoundAccount) {
    SessionState::SdkType = E_SDK_TYPE::E_GOOGLE;
    SessionState::SdkID = "kim-42";
    login.LoginSDK();
    RunOnline(1.5);
    Create("Kim");
    // The bound account is stored as the number of its type, a semicolon and the id.
    EXPECT_EQ(Preferences::GetString(JovUtility::sdkPrefKey), "2;kim-42");
    EXPECT_FALSE(windows.log.Contains("kim-42"));
    LogOut();

    // The third value says whether the stored account survives the refusal. The row that drops it
    // has to be last, since the rows before it expect to find it.
    const std::tuple<pb::LobbyStatus, int32_t, bool> cases[] = {
        {pb::LOBBY_MAINTANCE, SessionText::Maintenance, true},
        {pb::LOBBY_IP_UNSUPPORTED, SessionText::RegionUnsupported, true},
        {pb::LOBBY_IP_BANNED, SessionText::LoginFailed, false},
    };
    for (const auto& [status, text, kept] : cases) {
        server.gate.refusal = status;
        login.LoginSDK();
        RunOnline(1);
        EXPECT_TRUE(Shows(text)) << text;
        EXPECT_EQ(Preferences::Has(JovUtility::sdkPrefKey), kept);
        EXPECT_EQ(login.State(), E_LOGIN_ST_OFFLINE);
        EXPECT_FALSE(Spins());
    }
}

TEST_F(Login, EndsWhateverComesInPlaceOfAnAnswer) {
    // The four pages are a body that is not protobuf, an empty body, an error status and no answer
    // at all. Empty bytes are valid protobuf for a message without required fields, so that case
    // differs from the first.
    const practice::GameServer::Page pages[] = {
        [](practice::Visitor& visitor) { visitor.Answer(200, "<html>"); },
        [](practice::Visitor& visitor) { visitor.Answer(200, ""); },
        [](practice::Visitor& visitor) { visitor.Answer(500); },
        [](practice::Visitor&) {},
    };
    for (const auto& page : pages) {
        // Without this the box of the round before would still satisfy the check for the text.
        MessageBox::ForceHide();
        server.OnPath("/api/login", page);
        LogIn();
        EXPECT_EQ(login.State(), E_LOGIN_ST_OFFLINE);
        EXPECT_TRUE(Shows(SessionText::LoginFailed));
    }
}

TEST_F(Login, GivesASilentLobbyThirtySeconds) {
    // The link opens and stays alive, but the login message on it gets no answer. What ends the
    // wait is therefore the login's own limit and not the link's shorter one for silence.
    server.On(E_LOBBY_LOGIN, [](practice::Client&, const std::string&) {});
    login.Login("a phone");
    RunOnline(29.5);
    EXPECT_EQ(login.State(), E_LOGIN_ST_LOGINING);
    // This brings the total to 31 seconds, just past the limit, and the client must have hung up
    // as well as shown the box.
    RunOnline(1.5);
    EXPECT_EQ(login.State(), E_LOGIN_ST_OFFLINE);
    EXPECT_TRUE(server.Clients().empty());
    EXPECT_TRUE(Shows(SessionText::LoginFailed));
}

TEST_F(Login, AnOldVersionIsToldSoAndStillConnectsWhenGivenALobby) {
    server.OnPath("/api/login", [this](practice::Visitor& visitor) {
        EXPECT_EQ(visitor.Header("VERSION"), JovVersion::instance().GetString());
        // The answer below carries an address but no user and no token, so the gate has to let
        // strangers in for the link to open.
        server.gate.admitsStrangers = true;
        pb::LoginResultDTO result;
        result.set_lobbystatus(pb::VERSION_ERROR);
        result.mutable_lobbynodeaddress()->set_ip("127.0.0.1");
        result.mutable_lobbynodeaddress()->set_port(server.Port());
        visitor.Answer(200, result.SerializeAsString());
    });
    LogIn();
    // Both hold at once: the status brings up the text, and the address in the same answer is used
    // all the same.
    EXPECT_TRUE(Shows(SessionText::UpdateNeeded));
    EXPECT_EQ(login.State(), E_LOGIN_ST_ONLINE);
}

TEST_F(Login, VersionsCompareByTheirLowestBytes) {
    const JovVersion& version = JovVersion::instance();
    const int32_t major = version.getMajor(), minor = version.getMinor(), revision = version.getRevision();
    EXPECT_TRUE(version.VersionCompare(major, minor, revision));
    // Adding 256 leaves the lowest byte as it was. Majors 1 and 257 both end in the byte 1 and
    // count as equal.
    EXPECT_TRUE(version.VersionCompare(major + 256, minor, revision));
    EXPECT_FALSE(version.VersionCompare(major, minor, revision + 1));
    EXPECT_FALSE(version.VersionCompare(major + 1, 0, 0));
}

TEST_F(Login, ASearchIsAnsweredOnceAlsoOnALinkThatReplacedAnother) {
    EnterLobby();
    // The handler for answers must not be registered once more for the second link, or the found
    // player would be reported twice.
    Lobby().Reconnect();
    RunOnline(1);
    std::vector<int32_t> found;
    Hooks<SessionHooks>().SetSearchFriend = [&](int32_t uid, const pb::PlayerPortraitDTO&) { found.push_back(uid); };
    // The first answer is a real player. The second has nation 0 and the third a negative uid, and
    // both lead to the text for no such player.
    for (const auto& [uid, nation] : {std::pair(901, 35001), {902, 0}, {-1, 35001}}) {
        MessageBox::ForceHide();
        pb::QueryPlayerByUIdAck ack;
        ack.set_playeruid(uid);
        ack.mutable_portrait()->set_nation(nation);
        Guest().Send(E_QUERY_PLAYER_BY_UID, ack);
        RunOnline(0.3);
        EXPECT_EQ(Shows(SessionText::NoSuchPlayer), uid != 901);
    }
    EXPECT_EQ(found, std::vector{901});
}

TEST_F(Login, ASwitchOfTheAccountLeadsBackToTheLogin) {
    EnterLobby();
    pb::SDKBindResultDTO reply;
    reply.set_type(static_cast<int32_t>(E_SDK_TYPE::E_FACEBOOK));
    reply.set_sdkid("other");
    // The failed switch comes first. AutoLogin is checked at the start of each round, so the
    // second round also proves that the failure did not set it.
    for (const E_BIND_RESULT result : {E_BIND_RESULT::E_SWITCH_FAIL, E_BIND_RESULT::E_SWITCH_OK}) {
        EXPECT_FALSE(SessionState::AutoLogin);
        reply.set_result(static_cast<int32_t>(result));
        Guest().Send(E_SDK_BIND, reply);
        RunOnline(0.5);
        EXPECT_TRUE(Shows(SessionText::NoSocialAccount));
    }
    EXPECT_TRUE(SessionState::AutoLogin);
    EXPECT_EQ(SessionState::SdkID, "other");
    // The states are compared by address, so this must be the LoginState object itself.
    EXPECT_EQ(wentTo, &EStateType::LoginState);
    EXPECT_EQ(login.State(), E_LOGIN_ST_OFFLINE);
}

} // namespace
} // namespace varno
