// The ways back to the login screen, and what it does there. The way in is played in tests/journeys/.

#include "core/settings/SettingManager.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Device.h"
#include "engine/platform/WebPage.h"
#include "game/states/GameManager.h"
#include "lobby/login/LoginState.h"
#include "lobby/login/PrivacyPanel.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/SdkPref.h"
#include "practice/GameServer.h"
#include "support/InLobby.h"
#include "varno_pb.pb.h"

namespace varno {
namespace {

// Shortcuts for tests that start inside the lobby and go back to the login screen. What the
// practice server should answer is set through Serve.
struct Login : InLobby {
    static practice::GameServer& Server() { return Practice::Server(); }
    // Changes the state directly, without a button, and returns once the notice is up. Answers
    // that the screen must meet on arrival have to be set before this call.
    static void LogOut() {
        GameManager::instance().ChangeState(EStateType::LoginState);
        Play("wait until NoticePanel");
    }
    // The handler runs long after Serve has returned, so it holds copies of the status and the
    // body.
    static void Serve(const std::string& path, int32_t status, const std::string& body = "") {
        Server().OnPath(path, [=](practice::Visitor& visitor) { visitor.Answer(status, body); });
    }
};

TEST_F(Login, AGuestWhoWithdrawsHisConsentIsLoggedInAndAskedAgain) {
    Server().gate.european = true;
    // The session is already past the gate, so its own flag is set by hand. The gate's flag above
    // is for the login that follows.
    JovLobbyClient::instance().hostInfo()->isFromEUROPA = true;
    Account().player->confirmGDRP = true;
    Account().player.Tell();
    Play("wait 1");

    PrivacyPanel::OpenPravicyCheck(CreateScreen<PrivacyPanel>());
    // The first round backs out at the pop-up, the second goes through with it. Only the second
    // may lead out of the lobby.
    Play(R"(wait until touchable PrivacyPanel/CancelBtn
            expect no AgreeBtn
            touch CancelBtn
            touch PopCancelBtn)");
    // Backing out must leave the consent on the server as it was.
    EXPECT_TRUE(Account().player->confirmGDRP);
    Play(R"(touch CancelBtn
            touch PopConfirmBtn
            wait until LoginPanel
            expect no NoticePanel
            wait until touchable AgeBtn
            touch AgeBtn
            touch PrivacyPanel/ConfirmBtn
            touch AgreeBtn
            wait until "Robin" in LobbyTopPanelNew)");
}

TEST_F(Login, StartTakesTheRememberedAccountAndElseForgetsTheLastOne) {
    // Leftovers of an earlier attempt. Without them an empty id at the end would prove nothing.
    LoginState::SdkType = E_SDK_TYPE::E_GOOGLE;
    LoginState::SdkID = "of a login that failed";
    LogOut();
    Play("play tests/journeys/steps/log-in.play \n wait until \"Robin\"");
    EXPECT_EQ(LoginState::SdkID, "");

    // The server has never seen this one.
    JovUtility::SaveSDKPref(E_SDK_TYPE::E_GOOGLE, "abc");
    // The preference has to be stored before the login starts. As the id is new to the server, the
    // way leads to the choice of a language and not to Robin.
    LogOut();
    Play("play tests/journeys/steps/log-in.play \n wait until LanguageChoose");
    EXPECT_EQ(LoginState::SdkID, "abc");
}

TEST_F(Login, WhoseDeviceStoresNothingIsToldOnce) {
    ThisDevice().keepsId = false;
    LogOut();
    Play("wait until \"Your device is full*\" \n touch \"OK\" in MessageBox");
    // Another state in between, so that the second logout enters the login state anew. The box
    // must still not come again.
    GameManager::instance().ChangeState(EStateType::CreateCharaState);
    LogOut();
    Play("wait 1 \n expect no MessageBox");
}

TEST_F(Login, MaintenanceHoldsThePlayerBackForTenSeconds) {
    pb::ServiceListDTO list;
    list.set_gamestatus(pb::MAINTAIN);
    // The first address fails, so the word of the maintenance can come only from the backup.
    Serve("/service_list", 404);
    Serve("/backup/service_list", 200, list.SerializeAsString());
    Serve("/announcement/1", 404);
    LogOut();
    // No button after 9 seconds and a touchable one at most 2 later put the end of the hold
    // between 9 and 11. Refreshing starts the hold again, so the button is gone once more.
    Play(R"(wait 9
            expect no NoticePanel/ConfirmBtn
            wait until touchable NoticePanel/ConfirmBtn within 2
            touch RefreshBtn
            wait until "Server is maintaining. Please Wait a moment."
            expect no NoticePanel/ConfirmBtn)");
}

TEST_F(Login, AnOldGameIsSentWhereTheListSays) {
    pb::ServiceListDTO list;
    // The address in the list is all that is set here, and it is enough to make the game offer the
    // way out.
    list.set_googleplayappid("market://details?id=another");
    Serve("/service_list", 200, list.SerializeAsString());
    std::string opened;
    // Takes the place of the browser and keeps the address for the comparison below.
    WebPage::SetOpener([&](const std::string& address) { opened = address; });
    LogOut();
    Play(R"(wait until touchable NoticePanel/ConfirmBtn
            touch NoticePanel/ConfirmBtn
            touch "OK" in MessageBox)");
    EXPECT_EQ(opened, list.googleplayappid());
    EXPECT_TRUE(Loop::Quitting());
}

TEST_F(Login, TheNewsAreInThePlayersLanguageOrElseInEnglish) {
    LogOut();
    // The button may not be ready again right after the last refresh, hence the wait of up to 11
    // seconds before each press.
    const auto shownIn = [](I18NType language, const std::string& text) {
        SettingManager::instance().SetEnum(ESettingType::Language, language, true);
        Play("wait until touchable RefreshBtn within 11 \n touch RefreshBtn");
        Play("wait until \"" + text + "\" in NoticePanel");
    };
    shownIn(I18NType::German, "Willkommen*");
    shownIn(I18NType::Korean, "Welcome*");
    // The codes shown are the game's own and not those of HTTP: an unreadable body under status
    // 200 gives 403, a failed request with status 500 gives 402.
    Serve("/announcement/1", 200, "<html>");
    shownIn(I18NType::Korean, "Network Error Code 403.");
    Serve("/announcement/1", 500);
    shownIn(I18NType::Korean, "Network Error Code 402.");
}

} // namespace
} // namespace varno
