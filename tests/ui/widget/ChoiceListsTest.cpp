// Drop-down lists and the plain cells of lists.
#include "core/settings/SettingManager.h"
#include "engine/base/Log.h"
#include "engine/ui/Text.h"
#include "ui/touch/UIEventListener.h"
#include "ui/widget/ComboCell.h"
#include "ui/widget/UIComboBox.h"
#include "ui/widget/WidgetExtension.h"
#include "ui/widget/WidgetScreen.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

// Keeps what a combo box reported last, next to helpers that read the box named Weapons from the
// screen.
class ChoiceListsTest : public testing::Test, protected WidgetScreen {
protected:
    // Filling a box does not choose anything by itself, so the first entry is selected here. The
    // callback refers to the box and is bound to it as its owner.
    void Fill(UIComboBox& box, std::vector<ListItem> entries) {
        box.OnCellClickCb = {&box, [this, &box](int32_t clicked) { told = {clicked, box.Index()}; }};
        box.InitButtons(entries);
        box.SetIndex(0);
    }
    // The list counts as open only if exactly these three children are shown, in this order.
    bool Open() { return Shown(Play::Find("Weapons")) == "Content Opened List"; }
    const std::string& Chosen() { return TextOf("Weapons/Chosen"); }

    // The clicked entry, and the box's index at that moment.
    std::pair<int32_t, int32_t> told{-1, -1};
};

TEST_F(ChoiceListsTest, ADropDownListIsOpenUntilSomethingIsChosen) {
    UIComboBox& box = Start<UIComboBox>("Weapons");
    // Entries are either text ids or plain strings, and both may stand in one list. The id 720010
    // reads "Pile driver" in English.
    Fill(box, {720010, std::string("Slingshot"), std::string("Stone")});
    EXPECT_EQ(Chosen(), "Pile driver");
    EXPECT_FALSE(Open());
    Play::Click("Weapons");
    EXPECT_TRUE(Open());
    Play::Click("Weapons/Content");
    EXPECT_FALSE(Open());

    Play::Click("Weapons");
    // Child 2 is the entry with index 1, as the report below shows. It is renamed so that the
    // click can find it by its path.
    Play::Find("Weapons/List").ChildAt(2).SetName("Second");
    Play::Click("Weapons/List/Second");
    EXPECT_FALSE(Open());
    // The second 1 shows that the box has taken over the new index before it calls back.
    EXPECT_EQ(told, std::pair(1, 1));
    EXPECT_EQ(Chosen(), "Slingshot");

    // Another list is only to be seen once something of it is chosen.
    box.InitButtons(std::vector<int32_t>{720020});
    EXPECT_EQ(Chosen(), "Slingshot");
    // There is only one entry now. The index is kept as given, but without an entry to show the
    // text stays.
    box.SetIndex(5);
    EXPECT_EQ(box.Index(), 5);
    EXPECT_EQ(Chosen(), "Slingshot");
}

TEST_F(ChoiceListsTest, ATouchElsewhereClosesTheListAndCountsThere) {
    // Initialised like any other component, it shows texts.
    UIComboBox& box = Find<UIComboBox>("Weapons");
    InitializeSafely(&box, window);
    Fill(box, {std::string("Slingshot"), std::string("Stone")});
    EXPECT_EQ(Chosen(), "Slingshot");
    int32_t clicks = 0;
    UIEventListener::Get(&Play::Find("Units"))
        ->SetEvent(UIEventType::PointerClick, Callback<UIEvent*>(&Play::Find("Units"), [&](UIEvent*) { ++clicks; }));
    Play::Click("Weapons");
    // One click does both: it closes the list and still reaches the object under it.
    Play::Click("Units");
    EXPECT_FALSE(Open());
    EXPECT_EQ(clicks, 1);

    // A box that is gone by then is left alone.
    Play::Click("Weapons");
    // Destroyed while its list is open, so the next touch elsewhere meets a panel whose owner is
    // gone.
    Play::Find("Weapons").Destroy();
    // Starts only now, so that the log holds nothing but what the last click causes.
    LogCapture log;
    Play::Click("Units");
    EXPECT_EQ(clicks, 2);
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(ChoiceListsTest, ComboCellsShowAPlainTextOrThatOfAnId) {
    UIGridAdapter& list = Find<UIGridAdapter>("Languages");
    list.Initialize<ComboCell>(window);
    int32_t clicked = 0;
    std::vector<Shared<ComboCellInfo>> infos;
    for (const EComboTextType type :
         {EComboTextType::Id, EComboTextType::String, EComboTextType::Kv, EComboTextType::KvStr}) {
        infos.push_back(MakeShared<ComboCellInfo>());
        infos.back()->type = type;
        // Each cell gets both an id and a string, so that only its type decides between them. Id
        // and Kv show the text of the id, String and KvStr the plain one.
        infos.back()->textId = 720010;
        infos.back()->textStr = "plain";
        // The same for all four and different from their places 0 to 3. A click therefore has to
        // report this value, whichever cell it hits.
        infos.back()->index = 7;
        infos.back()->OnCellClicked = {&list, [&](int32_t index) { clicked = index; }};
    }
    list.Refresh(infos);
    const auto texts = [&] {
        std::string all;
        for (int32_t i = 0; i < 4; ++i) all += list.Item(i)->Object().GetBelow<Text>()->String() + ",";
        return all;
    };
    EXPECT_EQ(texts(), "Pile driver,plain,Pile driver,plain,");
    // Cells that show an id follow the language without a new Refresh, and the plain ones stay as
    // they are.
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::German, false);
    EXPECT_EQ(texts(), "Ramme,plain,Ramme,plain,");
    Frame(0);
    Play::Click("Languages/Language");
    EXPECT_EQ(clicked, 7);
}

} // namespace
} // namespace varno
