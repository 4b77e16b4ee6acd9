// Numbers, times and descriptions, as they are written on screens.
#include "common_generated.h"
#include "core/settings/SettingManager.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "ui/widget/CountWidget.h"
#include "ui/widget/DecimalTextWidget.h"
#include "ui/widget/TextDisplayWidget.h"
#include "ui/widget/WidgetScreen.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

class TextWidgetsTest : public testing::Test, protected WidgetScreen {
protected:
    static void SetLanguage(I18NType language) {
        SettingManager::instance().SetEnum(ESettingType::Language, language, false);
    }
};

TEST_F(TextWidgetsTest, CountsRewriteANumberWhenItChanges) {
    CountWidget& count = Start<CountWidget>("Count");
    // Before it is given any numbers the widget counts as full.
    EXPECT_TRUE(count.IsFull());
    count.SetMax(30);
    count.SetCur(5);
    EXPECT_EQ(TextOf("Cur") + TextOf("Slash") + TextOf("Max"), "5/30");
    EXPECT_FALSE(count.IsFull());

    // Written past the widget, so that a rewrite would be noticed. The same number again must
    // leave it alone.
    Find<Text>("Cur").SetString("mine");
    count.SetCur(5);
    EXPECT_EQ(TextOf("Cur"), "mine");

    count.Empty();
    EXPECT_EQ(TextOf("Cur") + TextOf("Slash") + TextOf("Max"), "");
    // Emptying also forgets what was written, so the same 5 is written again, and the maximum of
    // 30 returns with it.
    count.SetCur(5);
    EXPECT_EQ(TextOf("Cur") + TextOf("Slash") + TextOf("Max"), "5/30");

    const Color before = Find<Text>("Max").Color();
    count.SetMaxColor({1, 0, 0, 1});
    // Goes back to the colour the text had before, not to a fixed one.
    count.ResetMaxColor();
    EXPECT_EQ(Find<Text>("Max").Color(), before);
}

TEST_F(TextWidgetsTest, DecimalsAreCutOffAndLeftOutWhenTheyAreZero) {
    struct Case {
        int32_t decimals;
        float value;
        const char* text;
    };
    // Digits are cut, not rounded: 3.99 gives 3.9. Zeros at the end are left out together with the
    // dot, so 12.04 with one decimal is 12. A minus stays for -0.5 but not for -0.01, of which
    // only 0 is left. 3e9 is too large for int32_t and stops at its greatest value.
    for (const Case& each : {Case{1, 12.5f, "12.5"}, Case{1, 12.04f, "12"}, Case{1, 3.99f, "3.9"}, Case{0, 7.9f, "7"},
                             Case{2, 1.5f, "1.5"}, Case{2, 1.0625f, "1.06"}, Case{1, -0.5f, "-0.5"},
                             Case{1, -1.5f, "-1.5"}, Case{1, -0.01f, "0"}, Case{1, 3e9f, "2147483647"}}) {
        DecimalTextWidget& number = Start<DecimalTextWidget>("DistanceText", each.decimals);
        number.SetValue(each.value);
        EXPECT_EQ(TextOf("Whole") + TextOf("Dot") + TextOf("Decimals"), each.text);
        // Only the component is destroyed. The next case starts another on the same object with
        // its own number of decimals.
        number.Destroy();
        Frame(0);
    }
}

// Records as they stand in the static data.
class Records {
public:
    // A record without an id uses its own text, so the first field is true for id 0. Values must
    // be added to the same builder before the record that holds them, which nesting the calls
    // ensures.
    flatbuffers::Offset<fbs::TextDisplay> Add(const char* text, int32_t textId = 0, const char* color = "",
                                              std::vector<flatbuffers::Offset<fbs::TextDisplay>> values = {}) {
        return fbs::CreateTextDisplayDirect(builder, textId == 0, text, textId, color, &values);
    }
    // The row points into the builder's buffer. It is good only as long as this object lives and
    // nothing more is added, since growing may move the buffer.
    Row<fbs::TextDisplay> Read(flatbuffers::Offset<fbs::TextDisplay> record) {
        builder.Finish(record);
        return flatbuffers::GetRoot<fbs::TextDisplay>(builder.GetBufferPointer());
    }

private:
    flatbuffers::FlatBufferBuilder builder;
};

constexpr int32_t skillLevel = 19541; // "Skill level {0}", "Fähigkeitsstufe {0}"

TEST_F(TextWidgetsTest, DescriptionsHaveColoursValuesAndLanguages) {
    TextDisplayWidget& widget = Start<TextDisplayWidget>("Skill");
    Records single;
    // The value brings its own colour, so its tags end up inside those of the whole text.
    const Row<fbs::TextDisplay> record =
        single.Read(single.Add("", skillLevel, "ff0000", {single.Add("15", 0, "00ff00")}));
    widget.SetText(record);
    EXPECT_EQ(widget.Text(), "<color=\"#ff0000\">Skill level <color=\"#00ff00\">15</color></color>");
    // The widget keeps the record and writes it again in the new language, value included.
    SetLanguage(I18NType::German);
    EXPECT_EQ(widget.Text(), "<color=\"#ff0000\">Fähigkeitsstufe <color=\"#00ff00\">15</color></color>");

    // A buffer has one root, so each line needs a builder of its own.
    Records first, second;
    const std::vector lines{first.Read(first.Add("one\\nhalf")), second.Read(second.Add("", skillLevel))};
    // Several records are joined by line breaks, and the backslash and n within the first becomes
    // one as well. The second has no values and keeps its {0}.
    widget.SetText(lines);
    EXPECT_EQ(widget.Text(), "one\nhalf\nFähigkeitsstufe {0}");
    // Unlike a single record, a list is written once and stays in the language it was written in.
    SetLanguage(I18NType::English);
    EXPECT_EQ(widget.Text(), "one\nhalf\nFähigkeitsstufe {0}");
    widget.SetEmpty();
    EXPECT_EQ(widget.Text(), "");
}

TEST_F(TextWidgetsTest, DescriptionsThatLackAValueAreShownAsTheyAre) {
    Faults::Expect("StringFormat Param Count");
    TextDisplayWidget& widget = Start<TextDisplayWidget>("Skill");
    Records records;
    LogCapture log;
    // The pattern asks for two values and gets one. It is shown unformatted, and the log gives the
    // number of values it had.
    widget.SetText(records.Read(records.Add("{0} of {1}", 0, "", {records.Add("3")})));
    EXPECT_EQ(widget.Text(), "{0} of {1}");
    EXPECT_TRUE(log.Contains("StringFormat Param Count!!! 1"));
}

} // namespace
} // namespace varno
