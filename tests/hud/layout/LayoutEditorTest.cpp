// The player moves and scales the controls of the battle screen.
#include "core/objects/Inventory.h"
#include "core/settings/SettingManager.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/control/Slider.h"
#include "game/utility/FightMode.h"
#include "hud/HudEvents.h"
#include "hud/layout/BattleUISetLoader.h"
#include "hud/layout/BattleUISetPanel.h"

#include "support/InMatch.h"

#include <set>

namespace varno {
namespace {

// Plays through the window in which the battle controls are dragged and scaled, and compares its
// likenesses with the controls on the battle screen. Open shows the window, played drags and
// ScaleTo change a likeness, and saving, resetting or quitting decides what Jump reads back from
// the settings. Jump looks at the Survival layout only, in the Titan test too. Where controls are
// compared, a battle screen has to exist first, so those tests board the plane or enter the arena
// before they open the editor.
struct LayoutEditor : InMatch {
    void Open() {
        // A window that a test has already put into editor is kept, which is how the Titan test
        // gets its own kind.
        if (!editor) editor = BattleUISetPanel::CreateWindow(EBattleType::Survival);
        editor->SetActive(true);
        Play("wait 0.1");
    }
    static GameObject& Likeness() { return engine::Play::Find("SetableWidgetRoot/JumpBtn"); }
    static const SettingWidget& Jump() {
        const ESettingType type = LayoutSetting(EBattleType::Survival, EBattleUISetWidgetType::JumpBtn);
        return SettingManager::instance().GetElement<SettingWidget>(type);
    }
    // Pixels.
    static Vec2 PlaceOfLikeness() { return engine::Play::PlaceOf("SetableWidgetRoot/JumpBtn"); }
    static void ScaleTo(float scale) { engine::Play::Find("ScaleSlider").Get<Slider>()->SetValue(scale); }

    void ExpectEachControlWhereItsLikenessIs(const GameObject& screen) const {
        const GameObjectInventory& likenesses =
            *editor->Object().Child("SetableWidgetRoot")->Get<GameObjectInventory>();
        std::set<GameObject*> inUse;
        // The comparison goes both ways: each loader looks up its likeness by widgetType, and the
        // set shows afterwards whether a likeness is left without a control.
        for (const Ref<BattleUISetLoader>& loader : screen.GetAllBelow<BattleUISetLoader>()) {
            SCOPED_TRACE(loader->Object().Name());
            const Ref<GameObject> likeness = likenesses.Get(static_cast<int32_t>(loader->widgetType));
            // The arena hides some controls for good.
            if (!likeness && JovUtility::IsTitanMode()) continue;
            ASSERT_TRUE(likeness);
            inUse.insert(likeness.Get());
            EXPECT_EQ(likeness->Name(), EnumName(loader->widgetType));
            // Local positions are relative to the parent, so they can be compared only where both
            // parents have the same size.
            EXPECT_EQ(Rectangle::Of(*loader->Object().Parent())->Size(), Rectangle::Of(*likeness->Parent())->Size());
            EXPECT_LT(glm::distance(loader->Object().LocalPosition(), likeness->LocalPosition()), 0.1f);
            EXPECT_EQ(loader->Object().LocalScale(), likeness->LocalScale());
        }
        for (const Ref<GameObject>& likeness : likenesses.m_items) {
            // The name is streamed only on failure, and a failure needs a likeness that is not
            // null, so an empty slot is not dereferenced.
            EXPECT_TRUE(!likeness || inUse.contains(likeness.Get())) << likeness->Name();
        }
    }

    Ref<BattleUISetPanel> editor;
};

TEST_F(LayoutEditor, WhatIsSavedHoldsAtOnceAndInTheNextMatchOnALongPhone) {
    TheScreen().size = {1600, 720};
    BoardThePlane();
    const GameObject& screen = engine::Play::Find("BattleMainPanel");
    Open();
    ExpectEachControlWhereItsLikenessIs(screen);

    Play("drag SetableWidgetRoot/JumpBtn by -700,250");
    ScaleTo(1.4f);
    Play("touch SaveBtn \n expect \"Your layout is saved.\" \n touch \"OK\"");
    EXPECT_TRUE(Jump().Apply());
    ExpectEachControlWhereItsLikenessIs(screen);
    Play("touch CtrlWidget/QuitBtn \n expect no CtrlWidget");

    GiveUp();
    BoardThePlane();
    const GameObject& nextScreen = engine::Play::Find("BattleMainPanel");
    Open();
    EXPECT_EQ(Likeness().LocalScale().x, 1.4f);
    ExpectEachControlWhereItsLikenessIs(nextScreen);
}

TEST_F(LayoutEditor, TheTitanScreenHasLikenessesOfItsOwn) {
    TheScreen().size = {1600, 720};
    Play("play tests/journeys/steps/into-the-arena.play");
    const GameObject& screen = engine::Play::Find("BattleMainPanel_Titan");
    editor = BattleUISetPanel::CreateWindow(EBattleType::Titan);
    Open();
    ExpectEachControlWhereItsLikenessIs(screen);
    Play("drag SetableWidgetRoot/JumpBtn by -700,100 \n touch SaveBtn \n touch \"OK\"");
    ExpectEachControlWhereItsLikenessIs(screen);
    // The drag was saved for the Titan layout, so the Survival setting must still be unapplied.
    EXPECT_FALSE(Jump().Apply());
}

TEST_F(LayoutEditor, ALikenessStaysUnderTheFingerAtEveryScale) {
    Open();
    Play("drag SetableWidgetRoot/JumpBtn by -600,100");
    for (const float scale : {0.6f, 1.6f}) {
        ScaleTo(scale);
        const Vec2 from = PlaceOfLikeness(), way{-60, 25};
        // The finger lands 10 pixels off the likeness's own place. The likeness must travel the
        // same -60,25 at scale 0.6 as at 1.6, not a way multiplied by the scale.
        engine::Play::Drag(from + Vec2(10), from + Vec2(10) + way);
        EXPECT_LT(glm::distance(PlaceOfLikeness(), from + way), 1) << scale;
    }
}

TEST_F(LayoutEditor, NothingUnsavedOutlastsIt) {
    Open();
    const Vec3 designed = Likeness().LocalPosition();
    Play("drag SetableWidgetRoot/JumpBtn by -600,100");
    ScaleTo(1.3f);
    // "No" goes back to the editor, so that Quit can be touched again; "Yes" drops the change.
    Play("touch CtrlWidget/QuitBtn \n touch \"No\" \n touch CtrlWidget/QuitBtn \n touch \"Yes\" \n expect no "
         "CtrlWidget");
    Open();
    EXPECT_EQ(Likeness().LocalPosition(), designed);
    EXPECT_EQ(Jump().Scale(), 1);
    // Nothing was changed since opening, so the window goes without a question.
    Play("touch CtrlWidget/QuitBtn \n expect no CtrlWidget");

    // As the editor of the other screen would say it.
    EventManager::instance().BroadCast(EventID::BattleUISetPanel_SaveBtn_Clicked, nullptr);
    EXPECT_FALSE(Jump().Apply());

    // A reset is a change like any other.
    Open();
    Play("drag SetableWidgetRoot/JumpBtn by -600,100 \n touch SaveBtn \n touch \"OK\"");
    const Vec3 saved = Jump().Position();
    Play("touch CtrlWidget/ResetBtn");
    EXPECT_EQ(Likeness().LocalPosition(), designed);
    // The reset was shown but not saved, so leaving it with "Yes" keeps the position stored
    // before.
    Play("touch CtrlWidget/QuitBtn \n touch \"Yes\"");
    EXPECT_TRUE(Jump().Apply());
    EXPECT_EQ(Jump().Position(), saved);
}

} // namespace
} // namespace varno
