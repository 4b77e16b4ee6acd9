/*
 * Plays through questions to the player by clicking named buttons, then compares texts, answers
 * and log. Questions asked through MessageBox form a stack: the newest is on top, and a click
 * answers it and uncovers the one below. Callbacks mostly belong to an Asker, which keeps the
 * numbers of the answers in the order they came. A frame runs between the first question and the
 * first click. The last test turns to MessageBoxImpl, a window of its own that takes its texts
 * directly and has no stack.
 */
#include "ui/window/MessageBox.h"

#include "data/StaticDataManager.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "support/Windows.h"
#include "ui/UIHooks.h"
#include "ui/spare/MessageBoxImpl.h"
#include "ui/text/LocalizationText.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class Questions : public testing::Test, protected TestWindows {
protected:
    // Remembers which of its buttons was clicked.
    struct Asker : Trackable {
        // The callback names this Asker as its owner besides capturing it, so a test can destroy
        // the Asker and see what becomes of its open questions. The number is copied, as the
        // argument is gone by the time of the click.
        Callback<> Answer(int32_t answer) {
            return {this, [=, this] { answers.push_back(answer); }};
        }
        std::vector<int32_t> answers;
    };

    static std::string TextOf(std::string_view path) { return Play::Find(path).Get<Text>()->String(); }
    static std::string Translated(int32_t id) {
        return std::string(StaticDataManager::instance().GetLocalizationText(id));
    }
    // Goes through the instance, so a box has to exist; after a destroyed one, ask again first.
    static bool IsShown() { return MessageBox::instance->Object().ActiveInTree(); }

    // Numbers of texts, looked up by Translated, so that no wording is written into the tests.
    static constexpr int32_t title = 19059, texts[] = {902005, 902006, 902007};
    Asker asker;
};

} // namespace

TEST_F(Questions, StackUpAndAreAnsweredFromTheTop) {
    int32_t clicks = 0;
    Hooks<UIHooks>().PlayOkSound = [&] { ++clicks; };
    // The results 1, 2 and 3 are the number of questions open after each call.
    EXPECT_EQ(MessageBox::Show(title, texts[0], EMsgBtnType::Confirm, asker.Answer(1)), 1);
    EXPECT_EQ(MessageBox::Show(title, texts[1], EMsgBtnType::Yes, asker.Answer(2), EMsgBtnType::No, asker.Answer(3)),
              2);
    EXPECT_EQ(MessageBox::Show(title, texts[2], EMsgBtnType::Yes, {}, EMsgBtnType::No, {}, EMsgBtnType::Cancel, {}), 3);
    Loop::Frame(0.02);

    EXPECT_EQ(TextOf("MessageBox/TitleText"), Translated(title));
    EXPECT_EQ(TextOf("MessageBox/ContentText"), Translated(texts[2]));
    EXPECT_EQ(TextOf("Button3/Text"), Translated(19050));
    // This button has an empty callback. The click still takes the question off the stack and
    // counts as a click, but leaves no answer.
    Play::Click("MessageBox/Button3");
    EXPECT_EQ(TextOf("MessageBox/ContentText"), Translated(texts[1]));
    EXPECT_EQ(TextOf("Button1/Text"), Translated(19057));
    EXPECT_EQ(TextOf("Button2/Text"), Translated(19058));
    // The question now on top has two buttons, and the third of the one before must not linger.
    EXPECT_THROW(Play::Find("Button3"), GameError);
    Play::Click("MessageBox/Button2");
    EXPECT_EQ(TextOf("MessageBox/ContentText"), Translated(texts[0]));
    EXPECT_TRUE(IsShown());
    Play::Click("MessageBox/Button1");
    EXPECT_FALSE(IsShown());
    // Button2 of the second question gave 3, Button1 of the first gave 1.
    EXPECT_THAT(asker.answers, ElementsAre(3, 1));
    EXPECT_EQ(clicks, 3);
    // Each answered question has handed its context back to the pool.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<MessageBoxContext>(), 0);
    EXPECT_TRUE(log.Lines().empty());
    // The hook refers to the local counter, which ends with this test, so it must not stay
    // installed.
    Hooks<UIHooks>().PlayOkSound = nullptr;
}

TEST_F(Questions, ARepeatedOneIsAskedAgain) {
    MessageBox::Show(title, texts[0], EMsgBtnType::Confirm, asker.Answer(1), {5});
    MessageBox::Show(title, texts[0], EMsgBtnType::Confirm, asker.Answer(2), {6});
    MessageBox::Show(title, texts[1], EMsgBtnType::Confirm, asker.Answer(3));
    // Equals the first question in title, text and argument. It is neither merged with it nor
    // dropped: four clicks bring four answers, the newest first.
    MessageBox::Show(title, texts[0], EMsgBtnType::Confirm, asker.Answer(4), {5});
    Loop::Frame(0.02);
    while (IsShown()) Play::Click("MessageBox/Button1");
    EXPECT_THAT(asker.answers, ElementsAre(4, 3, 2, 1));
}

TEST_F(Questions, AnAnswerMayAskTheNextOne) {
    // The new question is asked from inside the click that closes the old one. The box has to show
    // it at once and not hide because the stack had just run empty. The 5 is filled into the text.
    MessageBox::Show(title, texts[0], EMsgBtnType::Yes,
                     {&asker, [&] { MessageBox::Show(970001, 970001, EMsgBtnType::Confirm, {}, {5}); }});
    Loop::Frame(0.02);
    Play::Click("MessageBox/Button1");
    EXPECT_EQ(TextOf("MessageBox/TitleText"), Translated(970001));
    EXPECT_EQ(TextOf("MessageBox/ContentText"), FormatText(Translated(970001), 5));
}

TEST_F(Questions, OutliveTheScreenThatAskedOnlyWhereNothingIsToChoose) {
    auto screen = std::make_unique<Asker>();
    MessageBox::Show(title, texts[0], EMsgBtnType::Yes, screen->Answer(1));
    // Though on top, this one goes with its screen, because a choice without anybody to receive it
    // is pointless. The one with a single button stays, and its click merely closes the box.
    MessageBox::Show(title, texts[1], EMsgBtnType::Yes, screen->Answer(2), EMsgBtnType::No, {});
    screen.reset();
    Loop::Frame(0.02);
    EXPECT_EQ(TextOf("MessageBox/ContentText"), Translated(texts[0]));
    Play::Click("MessageBox/Button1");
    EXPECT_FALSE(IsShown());
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Questions, CanBeForgotten) {
    MessageBox::Show(title, texts[0], EMsgBtnType::Yes, asker.Answer(1));
    MessageBox::Show(title, texts[1], EMsgBtnType::Yes, asker.Answer(2));
    Loop::Frame(0.02);
    // Empties the stack but leaves the box standing. The next click finds no question, writes the
    // line expected in the log and hides the box.
    MessageBox::ClearStack();
    EXPECT_TRUE(IsShown());
    Play::Click("MessageBox/Button1");
    EXPECT_TRUE(log.Contains("MessageBox Stack Out of Range!!!!"));
    EXPECT_FALSE(IsShown());

    MessageBox::Show(title, texts[0], EMsgBtnType::Yes, asker.Answer(3));
    // Hides at once, without a frame, and gives the context back. None of the three questions was
    // answered.
    MessageBox::ForceHide();
    EXPECT_FALSE(IsShown());
    EXPECT_THAT(asker.answers, IsEmpty());
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<MessageBoxContext>(), 0);
}

TEST_F(Questions, TheBoxComesBackAfterItWasDestroyed) {
    // The box is lost in two ways, first through its object and then through the window's own
    // Destroy. Both times Show has to make a new one, and a result above 0 tells that the question
    // was taken.
    MessageBox::CreateWindow()->Object().Destroy();
    EXPECT_GT(MessageBox::Show(title, texts[0], EMsgBtnType::Yes, {}), 0);
    Loop::Frame(0.02);
    EXPECT_TRUE(IsShown());
    MessageBox::instance->Destroy();
    Loop::Frame(0.02);
    EXPECT_FALSE(MessageBox::instance);
    EXPECT_GT(MessageBox::Show(title, texts[1], EMsgBtnType::Yes, asker.Answer(1)), 0);
    Loop::Frame(0.02);
    Play::Click("MessageBox/Button1");
    EXPECT_THAT(asker.answers, ElementsAre(1));
}

TEST_F(Questions, WithTextsOfTheirOwnHaveALayoutForEachNumberOfButtons) {
    const Ref<UIWindow> window = manager.CreateWindow("Exporter/UI/Common/Prefabs/MessageBoxImpl", false);
    MessageBoxImpl& box = *window->Object().Get<MessageBoxImpl>();
    box.onButton1Click.Add(asker.Answer(1));
    box.onButton2Click.Add(asker.Answer(2));
    box.setCaption("Draw");
    box.setContext("Once more?");
    box.setButton1Caption("Now");
    box.setButton2Caption("Later");
    box.setButton3Caption("Never");
    // Show(3) brings up no layout. Show(1) brings up Tab2, the one with two buttons, so the third
    // caption is set but not to be seen.
    box.Show(3);
    EXPECT_FALSE(box.isShown());
    EXPECT_THROW(Play::Find("Tab1"), GameError);
    box.Show(1);
    Loop::Frame(0.02);
    EXPECT_THAT(PrintScreen(), AllOf(HasSubstr("\"Draw\""), HasSubstr("\"Once more?\""), HasSubstr("\"Now\""),
                                     HasSubstr("\"Later\""), Not(HasSubstr("\"Never\""))));
    // A click doesn't close this box: both buttons can be used in turn, and Close is what takes it
    // away.
    Play::Click("Tab2/Button2");
    Play::Click("Tab2/Button1");
    EXPECT_THAT(asker.answers, ElementsAre(2, 1));
    box.Close();
    EXPECT_THROW(Play::Find("Tab2"), GameError);
}
