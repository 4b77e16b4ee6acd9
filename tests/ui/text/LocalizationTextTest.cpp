/*
 * Checks a text component that is shown from a numbered text, from a pattern with values, or from
 * a string it was given. The fixture first registers three sample texts and selects English. Each
 * test then clones lines into a window, initialises them with that window and compares what they
 * show. Switching the language changes a setting that the lines share, so those showing a numbered
 * text must follow without being called again. Faulty patterns are judged by the log as well as by
 * the unchanged text.
 */
#include "ui/text/LocalizationText.h"

#include "core/settings/SettingManager.h"
#include "engine/base/Faults.h"
#include "support/SampleData.h"
#include "support/Windows.h"

#include <gtest/gtest.h>

using namespace varno;
using namespace nlohmann::literals;

namespace {

class LocalizationTextTest : public testing::Test, protected TestWindows {
protected:
    LocalizationTextTest() {
        data.content.SetText(1, R"({"English": "Chest", "German": "Kiste"})"_json);
        data.content.SetText(2, R"({"English": "{0} of {1}", "German": "{1}: {0}"})"_json);
        // Within the raw literal JSON still reads the double backslash as one, so the stored text
        // holds a backslash and an n, not a line break.
        data.content.SetText(3, R"({"English": "one\\ntwo"})"_json);
        data.Use();
        SetLanguage(I18NType::English);
    }
    static void SetLanguage(I18NType language) {
        SettingManager::instance().SetEnum(ESettingType::Language, language, false);
    }
    // Added to an open window, as cells are.
    LocalizationText& AddLine() {
        GameObject& line = *Templates::Clone("Widgets/Line", {.parent = &window->Object()});
        return *line.Get<LocalizationText>();
    }

    SampleData data;
    // Members are built before the constructor's body runs, so the window exists before the sample
    // texts are in use.
    const Ref<UIWindow> window = manager.CreateWindow("Widgets/Window", false);
};

class Cell final : public UIComponent {};
DESCRIBE(Cell, UIComponent) {}

} // namespace

TEST_F(LocalizationTextTest, FollowsTheLanguageUnlessItShowsWhatItWasGiven) {
    LocalizationText &byId = AddLine(), &formatted = AddLine(), &given = AddLine();
    for (LocalizationText* line : {&byId, &formatted, &given}) line->Initialize(window);
    byId.SetId(1);
    formatted.Format(2, {3, "Ada"});
    given.SetId(1);
    // Giving a pattern as a string replaces the id set just before, which is why the German text 1
    // does not show up below.
    given.Format("{0}!", {"Boris"});
    EXPECT_EQ(byId.Text(), "Chest");
    EXPECT_EQ(formatted.Text(), "3 of Ada");
    EXPECT_EQ(given.Text(), "Boris!");
    SetLanguage(I18NType::German);
    EXPECT_EQ(byId.Text(), "Kiste");
    EXPECT_EQ(formatted.Text(), "Ada: 3");
    EXPECT_EQ(given.Text(), "Boris!");
    // Id 0 stands for no text and empties the line.
    byId.SetId(0);
    EXPECT_EQ(byId.Text(), "");
}

TEST_F(LocalizationTextTest, ABrokenPatternKeepsWhatWasShown) {
    Faults::Expect("Localization Format Not Match");
    LocalizationText& line = AddLine();
    line.Initialize(window);
    line.SetText("before");
    // Text 2 needs two values and gets one, so the line keeps its text and the fault names the id,
    // the language and the count.
    line.Format(2, {3});
    EXPECT_EQ(line.Text(), "before");
    EXPECT_TRUE(
        log.Contains("Error: Localization Format Not Match: Id: 2, Language: 1, ParamCount: 1, Text: {0} of {1}"));
    // The brace is never closed. This adds the second of the two log lines counted below.
    line.Format("{0", {3});
    EXPECT_EQ(line.Text(), "before");
    EXPECT_EQ(log.Lines().size(), 2u);
}

TEST_F(LocalizationTextTest, TextsBreakTheirLinesWhereTheTemplateWantsIt) {
    const Ref<GameObject> box =
        Templates::Clone("Exporter/UI/Common/Prefabs/MessageBox", {.parent = &window->Object()});
    // This component turns the stored backslash and n into a line break for SetId, but not for
    // Format. The plain line further down does so for neither.
    const Ref<LocalizationText> content = box->Child("Box/ContentText")->Get<LocalizationText>();
    content->Initialize(window);
    content->SetId(3);
    EXPECT_EQ(content->Text(), "one\ntwo");
    content->Format(3, {});
    EXPECT_EQ(content->Text(), "one\\ntwo");
    LocalizationText& line = AddLine();
    line.Initialize(window);
    line.SetId(3);
    EXPECT_EQ(line.Text(), "one\\ntwo");
}

TEST_F(LocalizationTextTest, WhoEnclosesItInitialisesItUnlessItIsSkipped) {
    Cell& cell = GameObject::Create("cell", &window->Object()).Add<Cell>();
    LocalizationText &taken = AddLine(), &skipped = AddLine();
    taken.Object().SetParent(&cell.Object());
    skipped.Object().SetParent(&cell.Object());
    // Has to be set before the cell is initialised, since that is when the cell goes through the
    // texts below it.
    skipped.skip = true;
    cell.Initialize(window);
    EXPECT_TRUE(taken.IsInitialized());
    EXPECT_FALSE(skipped.IsInitialized());
}
