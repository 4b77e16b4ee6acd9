/*
 * Sends status codes through the model handler and checks which of them open a message box, with
 * what text, and in what order they are confirmed. Report pushes one status and runs a frame; the
 * events of the box are gathered in heard, while Shown reads the text on the screen. The listener
 * has to be initialised before the first report, as the constructor does.
 */
#include "proxymodel/MessageListener.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/play/Play.h"
#include "engine/ui/Text.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "proxymodel/Pushes.h"
#include "support/Windows.h"

#include <gmock/gmock.h>

#include "common_generated.h"
#include "economy_generated.h"

namespace {

using namespace varno;
using testing::ElementsAre;

class ServerErrors : public testing::Test, public Trackable, protected TestWindows {
protected:
    ServerErrors() {
        listener.Init();
        EventManager::instance().RegisterListener(EventID::MsgBox_MessageListener_Opened, this, &ServerErrors::Hear);
        EventManager::instance().RegisterListener(EventID::MsgBox_MessgeListener_ConfirmBtn_Clicked, this,
                                                  &ServerErrors::HearAnswer);
    }
    void Hear(int32_t error) { heard.push_back(error); }
    // Stored with the sign turned, so one list tells opening from confirming: a code 5 that is
    // opened and confirmed reads 5, -5.
    void HearAnswer(int32_t error) { heard.push_back(-error); }

    void Report(int32_t status) {
        ProxyModelManager::instance().duskmorayProxyModelHandler().handlerUpdateMessage(
            Changes(1001, {fmt::format("fieldIndex: 1002 value {{ vInt: {} }}", status)}));
        Loop::Frame(0.02);
    }
    static std::string_view TextOfError(int32_t error) {
        const StaticDataManager& data = StaticDataManager::instance();
        // The code needs an entry in errorInfoMap, since the result of the lookup is used at once.
        return data.GetLocalizationText(data.errorInfoMap.Get(error)->TextId());
    }
    static std::string Shown() { return Play::Find("MessageBox/ContentText").Get<Text>()->String(); }

    MessageListener listener;
    std::vector<int32_t> heard;
};

TEST_F(ServerErrors, AreShownAndConfirmedTheNewestFirst) {
    const auto* codes = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    const int32_t money = codes->NoCurrency(), name = codes->NoName();
    Report(money);
    EXPECT_EQ(Shown(), TextOfError(money));
    Report(name);
    EXPECT_EQ(Shown(), TextOfError(name));
    Play::Click("MessageBox/Button1");
    EXPECT_EQ(Shown(), TextOfError(money));
    Play::Click("MessageBox/Button1");
    EXPECT_THAT(heard, ElementsAre(money, name, -name, -money));

    // The same once more is news.
    Report(name);
    // The status already held this code from the report before, so an equal value still opens the
    // box.
    EXPECT_EQ(Shown(), TextOfError(name));
    listener.UnInit();
    Report(money);
    // The box was left open on purpose: its old text shows that the report after UnInit did not
    // reach it.
    EXPECT_EQ(Shown(), TextOfError(name));
}

TEST_F(ServerErrors, AreSilentWhereAnotherScreenShowsThem) {
    const auto* codes = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    for (int32_t status : {0, 1, codes->FightIsNotLasted(), codes->TeammateBattle(), codes->OutOfAmmo()}) {
        Report(status);
        EXPECT_TRUE(heard.empty()) << status;
    }
    // Looks at the box itself as well, in case one opened without its event.
    EXPECT_FALSE(MessageBox::instance);
}

} // namespace
