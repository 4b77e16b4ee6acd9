#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdjustCtrl.h"
#include "services/ElvaAIHelper.h"
#include "services/FacebookCtrl.h"
#include "services/GoogleCtrl.h"
#include "services/outside/GameServices.h"
#include "services/outside/SupportService.h"

#include "services/Reports.h"
#include "support/Frames.h"
#include "support/Windows.h"

namespace {

using namespace varno;
using testing::ElementsAre, testing::IsEmpty;

struct SignIn : testing::Test, Trackable {
    // A failure is kept as "no" and the id, so one without an id, such as a cancelled login, is
    // just "no".
    void Hear(bool success, const std::string& id) { heard.push_back(success ? id : "no" + id); }
    static Ref<GoogleCtrl> AddGoogleCtrl() { return &GameObject::Create("GoogleCtrl").Add<GoogleCtrl>(); }

    std::vector<std::string> heard;
    LogCapture log;
};

TEST_F(SignIn, TheGameStandsStillUntilTheSocialServiceAnswersAndTheAnswerMayAskAgain) {
    SocialStandIn& service = SocialService::Use();
    FacebookCtrl& social = FacebookCtrl::instance();
    // Runs inside the answer to the first login and starts the next one from there, so the
    // controller must already be ready for a new callback and a new login at that point.
    const auto tryAgain = [&](bool success, const std::string& id) {
        Hear(success, id);
        service.playerCancels = false;
        social.loginCB = {this, &SignIn::Hear};
        social.Login();
    };
    service.playerCancels = true;
    social.loginCB = {this, tryAgain};
    social.Login();
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_THAT(heard, IsEmpty());
    RunFor(1);
    social.Login(); // nobody waits for this one
    RunFor(1);
    EXPECT_EQ(Time::Scale(), 1);
    // Three logins ran but only two answers were heard, so a callback is used up by its answer.
    EXPECT_THAT(heard, ElementsAre("no", StandIns::AccountId("social")));
}

TEST_F(SignIn, TheGameServicesNeedTheirComponentAndASecondOneChangesNothing) {
    GoogleCtrl::SignIn(false);
    EXPECT_THAT(TakeReports(), IsEmpty());

    const Ref<GoogleCtrl> first = AddGoogleCtrl();
    // The second component goes away again, and the frame lets its destruction take effect. The
    // instance must still be the first one then, or the static calls below would have nothing to
    // work with.
    AddGoogleCtrl()->Object().Destroy();
    RunFor(0.1);
    ASSERT_EQ(GoogleCtrl::instance, first);
    // Signing out before anyone has signed in must not reach the service: the reports below hold a
    // single "sign out", from the later call.
    GoogleCtrl::SignOut();
    first->loginCB = {this, &SignIn::Hear};
    GoogleCtrl::SignIn(false);
    RunFor(1);
    GoogleCtrl::SignOut();
    EXPECT_THAT(heard, ElementsAre(StandIns::AccountId("game services")));
    EXPECT_THAT(TakeReports("game services: "), ElementsAre("start", "sign in", "sign out"));
}

TEST_F(SignIn, NoIdGetsIntoTheLog) {
    AddGoogleCtrl();
    GoogleCtrl::SignIn(true);
    FacebookCtrl::instance().Login();
    AdjustCtrl::instance().TrackEvent(AdjustCtrl::EVENT_STARTMATCH);
    RunFor(1);
    // Proves that the log was captured and the tracking ran. Without this the checks below would
    // also pass on an empty log.
    EXPECT_TRUE(log.Contains("Event tracked successfully!"));
    for (const char* service : {"social", "game services", "tokens"}) {
        EXPECT_FALSE(log.Contains(StandIns::AccountId(service))) << service;
    }
}

TEST(Support, KnowsWhoAsksOnceHeIsLoggedIn) {
    const TestWindows windows;
    const SupportService::Conversation& last = SupportService::Use().lastConversation;
    ElvaAIHelper::instance().OpenElva();
    EXPECT_EQ(last.playerName + "/" + last.playerId, "guest/");
    Models().PlayerPM()->uid = 42;
    Models().PlayerPM()->nickname = "Wren";
    ElvaAIHelper::instance().OpenElva();
    EXPECT_EQ(last.playerName + "/" + last.playerId, "Wren/42");
}

} // namespace
