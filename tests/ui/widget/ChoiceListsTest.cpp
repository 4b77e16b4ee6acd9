// The plain cells of lists.
#include "core/settings/SettingManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/widget/ComboCell.h"
#include "ui/widget/SimpleStringCell.h"
#include "ui/widget/WidgetScreen.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

class ChoiceListsTest : public testing::Test, protected WidgetScreen {};

TEST_F(ChoiceListsTest, ComboCellsShowAPlainTextOrThatOfAnId) {
    UIGridAdapter& list = Find<UIGridAdapter>("Languages");
    list.Initialize<ComboCell>(window);
    int32_t clicked = 0;
    std::vector<Shared<ComboCellInfo>> infos;
    for (const EComboTextType type :
         {EComboTextType::Id, EComboTextType::String, EComboTextType::Kv, EComboTextType::KvStr}) {
        infos.push_back(MakeShared<ComboCellInfo>());
        infos.back()->type = type;
        infos.back()->textId = 720010;
        infos.back()->textStr = "plain";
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
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::German, false);
    EXPECT_EQ(texts(), "Ramme,plain,Ramme,plain,");
    Frame(0);
    Play::Click("Languages/Language");
    EXPECT_EQ(clicked, 7);
}

TEST_F(ChoiceListsTest, StringCellsShowATextInEachSlot) {
    UIGridAdapter& list = Find<UIGridAdapter>("Ranks");
    list.Initialize<SimpleStringCell>(window);
    int32_t clicked = 0;
    const auto info = MakeShared<SimpleStringCellInfo>();
    info->strList = {"1", "Ada"};
    info->index = 3;
    info->OnCellClicked = {&list, [&](int32_t index) { clicked = index; }};
    list.Refresh(std::vector{info});
    Frame(0);
    EXPECT_EQ(TextOf("Rank/Place") + TextOf("Rank/Name") + TextOf("Rank/Score"), "1Ada");
    Play::Click("Ranks/Rank");
    EXPECT_EQ(clicked, 3);
}

} // namespace
} // namespace varno
