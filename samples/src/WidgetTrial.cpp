/*
 * Fills one window with small widgets and feeds them sample values and rows of the static data.
 * WidgetTrial builds everything in SetUIObject and holds the ChosenTitan that it shares with
 * TitanSheet. A change of tab travels as an event: TitanTabs broadcasts UpGradeSelectedNext,
 * WidgetTrial turns the index into a rid, and the change of the ListenedValue makes the sheet fill
 * itself again. The level toggle reaches the sheet through the same shared object, but without an
 * event. Magazine and the cells of the lists depend on nothing of this.
 */
#include "core/events/EventManager.h"
#include "core/events/ListenedValue.h"
#include "core/settings/SettingManager.h"
#include "core/values/GlobalDefine.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy_generated.h"
#include "engine/time/Time.h"
#include "titan_generated.h"
#include "ui/UIBase.h"
#include "ui/spare/SimpleStringCell.h"
#include "ui/spare/SlidableToggle.h"
#include "ui/spare/TimeCountButton.h"
#include "ui/spare/TimeLineCell.h"
#include "ui/spare/TimeText.h"
#include "ui/spare/UIMaskImage.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ComboCell.h"
#include "ui/widget/ContextHoldWidget.h"
#include "ui/widget/CountWidget.h"
#include "ui/widget/DecimalTextWidget.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/LocalReward.h"
#include "ui/widget/MultiToggle.h"
#include "ui/widget/RadarChartGraphic.h"
#include "ui/widget/SimpleObjPool.h"
#include "ui/widget/SimpleToggleGroup.h"
#include "ui/widget/TextDisplayWidget.h"
#include "ui/widget/ToggleGroup.h"
#include "ui/widget/TogglePanel.h"
#include "ui/widget/UIComboBox.h"

#include <algorithm>

namespace varno {
namespace {

// What the widgets of the sheet share.
struct ChosenTitan {
    ListenedValue<int32_t> rid;
    // Counted from 0, while the levels in the table are one higher; see OnUpdateContext.
    ListenedValue<int32_t> level{0};
};

class TitanTabs final : public ToggleGroup<TogglePanel, TitanTabs> {
public:
    // A tab that is clicked again doesn't slide again.
    void SetSelected(int32_t index) override {
        // A click during a slide is dropped, not kept for later.
        const bool isSliding = std::ranges::any_of(cells, [](const auto& cell) { return !cell->anima->isEnd; });
        if (isSliding || selected == Cell(index)) return;
        ToggleGroup::SetSelected(index);
        // Only a real change of tab gets here, so listeners are not told again of a tab that is
        // already selected.
        EventManager::instance().BroadCast(EventID::UpGradeSelectedNext, index);
    }

protected:
    // The id that WidgetTrial broadcasts with 0 to choose the first tab.
    void SetEventID() override { id = EventID::UpGradeSelected; }
};
DESCRIBE(TitanTabs, UIComponent) {}

class TitanSheet final : public ContextHoldWidget<ChosenTitan> {
public:
    enum class EWidget { Name, Picture, Chart, Skill };

protected:
    bool Init() override {
        name = Widget<LocalizationText>(EWidget::Name);
        picture = Widget<UIImage>(EWidget::Picture);
        chart = Widget<RadarChartGraphic>(EWidget::Chart);
        skill = AddWidget<TextDisplayWidget>(EWidget::Skill);
        return true;
    }
    void RegisterContextListener() override {
        // Whatever is added here has to be removed in RemoveContextListener with the same method,
        // or the context would go on calling a sheet that has let go of it.
        context->rid.OnValueChanged.Add(this, &TitanSheet::OnChanged);
        context->level.OnValueChanged.Add(this, &TitanSheet::OnChanged);
    }
    void RemoveContextListener() override {
        context->rid.OnValueChanged.Remove(this, &TitanSheet::OnChanged);
        context->level.OnValueChanged.Remove(this, &TitanSheet::OnChanged);
    }
    void OnUpdateContext() override {
        // The titan's row gives the levels and their skills; its Res() leads to a second row with
        // the title and the scores.
        const Row<fbs::TFxTitan> titan = StaticDataManager::instance().TryGetTFTitan(context->rid.Value());
        const Row<fbs::TitanInfoRes> res(titan->Res());
        name->SetId(res->Title());
        SetSpriteByItemRid(picture, context->rid.Value());
        // Emptied first, or each update would add five more values.
        chart->values.clear();
        for (const int32_t score : {res->TitanHpScore(), res->TitanDamageScore(), res->WeaponDamageScore(),
                                    res->TitanMobilityScore(), res->TitanShieldScore()}) {
            // A score of 85 becomes 0.85.
            chart->values.push_back(static_cast<float>(score) / 100);
        }
        chart->MarkAll();
        for (const fbs::TFxTitanAttribute* level : Each(titan->LevelAttribute())) {
            // Level 0 of the toggle is level 1 of the table. If no entry fits, the skill text
            // stays as it was.
            if (level->Level() != context->level.Value() + 1) continue;
            for (const fbs::TFxTitanSkill* each : Each(level->Skill())) skill->SetText(Each(each->Description()));
        }
    }

private:
    void OnChanged(int32_t, int32_t) { OnUpdateContext(); }

    Ref<LocalizationText> name;
    Ref<UIImage> picture;
    Ref<RadarChartGraphic> chart;
    Ref<TextDisplayWidget> skill;
};
DESCRIBE(TitanSheet, UIComponent) {}

// Fires one, three or five rounds at once, and fills itself again when it is empty.
class Magazine final : public UIComponent {
public:
    enum class EWidget { Count, Cartridges, Burst, Fire };

protected:
    bool Init() override {
        count = AddWidget<CountWidget>(EWidget::Count);
        count->SetMax(size);
        cartridges = Widget<SimpleObjPool>(EWidget::Cartridges);
        // Fill fetches up to size objects at once, so the pool is prepared for that many.
        cartridges->Init(size);
        burst = AddWidget<SimpleToggleGroup>(EWidget::Burst);
        // The group answers a click on a cell by moving its own highlight; Fire asks for the index
        // only when it needs it.
        burst->OnClickCellCallBack = {burst.Get(), &SimpleToggleGroup::SetHighlight};
        burst->SetIndex(0);
        AddWidget<TimeCountButton>(EWidget::Fire, Callback<>(this, &Magazine::Fire));
        Fill(size);
        return true;
    }

private:
    static constexpr int32_t size = 12;

    // Index 0, 1 or 2 takes 1, 3 or 5 rounds, but never goes below 0: with 4 left and index 2, 4 -
    // 1 - 4 ends at 0, and the next press fills up to 12.
    void Fire() { Fill(count->Cur() > 0 ? std::max(0, count->Cur() - 1 - 2 * burst->Index()) : size); }
    void Fill(int32_t rounds) {
        count->SetCur(rounds);
        count->SetCurColor(rounds > 3 ? Color() : Color{1, 0.42f, 0.42f, 1});
        // All go back before the new number is fetched, so no more than size are out at a time.
        cartridges->ReleaseAll();
        for (int32_t i = 0; i < rounds; ++i) cartridges->FetchObj();
    }

    Ref<CountWidget> count;
    Ref<SimpleObjPool> cartridges;
    Ref<SimpleToggleGroup> burst;
};
DESCRIBE(Magazine, UIComponent) {}

class RewardCell final : public UICellTemp {
public:
    enum class EWidget { Icon, Num };

    void SetCell(const ListItem& item) override {
        // The widgets are looked up anew for each item and not kept, so a cell can be given
        // another reward.
        const Shared<LocalReward> reward = item.Record<LocalReward>();
        const Ref<UIImage> icon = Widget<UIImage>(EWidget::Icon);
        icon->SetSprite(reward->sprite);
        icon->SetAlphaTexLayout(reward->layout);
        const Ref<Text> num = Widget<Text>(EWidget::Num);
        num->SetString(std::to_string(reward->num));
        num->SetColor(reward->GetQualityColor());
    }
};
DESCRIBE(RewardCell, UICellTemp) {}

class PilotCell final : public UICellTemp {
public:
    enum class EWidget { Portrait, Name };

    void SetCell(const ListItem& item) override {
        // The item is only the rid of the pilot; picture and name come from the art row that the
        // agent's row points to.
        const Row<fbs::Agent> pilot = StaticDataManager::instance().getAgent(item.Number());
        const Row<fbs::AgentArt> art(pilot->Art());
        Widget<UIMaskImage>(EWidget::Portrait)->SetSprite(UISpriteUtility::GetSprite(TextOf(art->IconL())));
        Widget<LocalizationText>(EWidget::Name)->SetId(art->Title());
    }
};
DESCRIBE(PilotCell, UICellTemp) {}

// All small widgets at work, in a hangar that says more about titans than anybody needs.
class WidgetTrial final : public UIBase<WidgetTrial> {
public:
    static constexpr std::string_view windowPath = "Gallery/Widgets";
    enum class EWidget {
        Titans,
        Sheet,
        Level,
        Magazine,
        Distance,
        DistanceText,
        Weapons,
        Filled,
        Time,
        Units,
        Rewards,
        Languages,
        Pilots,
        Ranks,
        Noon,
        Times
    };

    // As long as there is no game around it that does so.
    void OnFrame() override { UIWindowManager::instance().Update(Time::Delta()); }

protected:
    void SetUIObject() override {
        // Must come before the sheet, which takes it as its context.
        chosen = MakeShared<ChosenTitan>();
        AddWidget<TitanSheet>(EWidget::Sheet, chosen);
        AddWidget<TitanTabs>(EWidget::Titans);
        level = AddWidget<SlidableToggle>(EWidget::Level);
        // Four steps, 0 to 3, which the sheet looks up as levels 1 to 4.
        level->SetRange(0, 3);
        level->SetToggleChangedDelegate({this, &WidgetTrial::OnLevelChanged});
        level->SetValue(0);

        AddWidget<Magazine>(EWidget::Magazine);
        StartDistance();
        StartWeapons();

        clock = AddWidget<TimeText>(EWidget::Time);
        // Starts the countdown again whenever it is over.
        clock->OnTimeUp = {this, &WidgetTrial::StartClock};
        StartClock();
        const Ref<MultiToggle> units = AddWidget<MultiToggle>(EWidget::Units);
        units->SetRange(3);
        // OnUnitsChanged uses the clock, so the clock has to be there first.
        units->RegisterListener({this, &WidgetTrial::OnUnitsChanged});
        units->SetValue(1);

        const Ref<TimeLineCell> noon = AddWidget<TimeLineCell>(EWidget::Noon);
        noon->SetTimeLine("12:00");
        const Ref<MultiToggle> times = AddWidget<MultiToggle>(EWidget::Times);
        // The noon line is shown for value 1 and hidden for every other.
        times->RegisterListener({noon.Get(), [noon](int32_t, int32_t now) { noon->SetActive(now == 1); }});
        times->SetValue(1);

        FillLists();
    }

    void RegisterListener() override {
        // Listening comes first: the broadcast for tab 0 makes TitanTabs answer with
        // UpGradeSelectedNext, and without a listener no titan would be chosen at the start.
        Listen(EventID::UpGradeSelectedNext, &WidgetTrial::OnTitanSelected);
        EventManager::instance().BroadCast(EventID::UpGradeSelected, 0);
    }

private:
    static constexpr int32_t firstTitan = 71001;

    // Tab 0 is 71001 and tab 2 is 71003, so the tabs have to stand in the order of the rids.
    void OnTitanSelected(int32_t index) { chosen->rid.SetValue(firstTitan + index); }
    // Takes the step from Pos() and not the float it is handed.
    void OnLevelChanged(float) { chosen->level.SetValue(level->Pos()); }

    void StartDistance() {
        const Ref<DecimalTextWidget> text = AddWidget<DecimalTextWidget>(EWidget::DistanceText, 1);
        const Ref<ReversableSlider> distance = AddWidget<ReversableSlider>(EWidget::Distance);
        distance->SetRange(100, 0);
        distance->OnValueChanged.Add(text.Get(), &DecimalTextWidget::SetValue);
        distance->OnPercentageChanged.Add(Widget<UIImage>(EWidget::Filled).Get(), &Image::SetFillAmount);
        // Last, so that the text and the filled picture hear of the starting value.
        distance->SetValue(37.5f);
    }

    void StartWeapons() {
        const Ref<UIComboBox> weapons = AddWidget<UIComboBox>(EWidget::Weapons);
        std::vector<int32_t> names;
        const Row<fbs::TFxTitan> titan = StaticDataManager::instance().TryGetTFTitan(firstTitan);
        // Each entry is the weapon's rid times ten. The list belongs to the first titan and
        // doesn't follow the tabs.
        for (const int32_t rid : Each(titan->CanEquipFirearms())) names.push_back(rid * 10);
        weapons->InitButtons(names);
        weapons->SetIndex(0);
    }

    void StartClock() { clock->StartCount(3 * 3600, TimeText::ECountType::Down); }
    void OnUnitsChanged(int32_t, int32_t largest) {
        // Seconds stay the one end of what is shown and the toggle picks the other, so its values
        // have to match EShowElement.
        clock->SetElement(TimeText::EShowElement::Sec, static_cast<TimeText::EShowElement>(largest));
    }

    void FillLists() {
        const Ref<UIGridAdapter> rewards = AddGrid<RewardCell>(EWidget::Rewards);
        std::vector<Shared<LocalReward>> won;
        for (const int32_t rid : {36002, 36001, 36005, 36003, 36004}) {
            // Read before push_back, so it counts from 0 to 4, and the amounts halve: 800, 400,
            // 200, 100, 50.
            const auto quality = static_cast<int32_t>(won.size());
            won.push_back(MakeShared<LocalReward>());
            won.back()->sprite = UISpriteUtility::GetItemSprite(rid);
            won.back()->num = 800 >> quality;
            won.back()->quality = quality;
        }
        rewards->Refresh(won);

        const Ref<UIGridAdapter> pilots = AddGrid<PilotCell>(EWidget::Pilots);
        std::vector<int32_t> agents;
        for (const auto& [rid, agent] : StaticDataManager::instance().getAgentMap()) agents.push_back(rid);
        pilots->Refresh(agents);

        const Ref<UIGridAdapter> languages = AddGrid<ComboCell>(EWidget::Languages);
        std::vector<Shared<ComboCellInfo>> choices;
        for (const auto& [language, name] : {std::pair(I18NType::English, "English"), {I18NType::German, "Deutsch"}}) {
            choices.push_back(MakeShared<ComboCellInfo>());
            // Carries the value of the enum and not the place in the list, because
            // OnLanguageChosen casts it back to I18NType.
            choices.back()->index = static_cast<int32_t>(language);
            choices.back()->type = EComboTextType::String;
            choices.back()->textStr = name;
            choices.back()->OnCellClicked = {this, &WidgetTrial::OnLanguageChosen};
        }
        languages->Refresh(choices);

        const Ref<UIGridAdapter> ranks = AddGrid<SimpleStringCell>(EWidget::Ranks);
        std::vector<Shared<SimpleStringCellInfo>> best;
        for (const char* name : {"Ada", "Boris", "Chen", "Dilek", "Emil"}) {
            // Places count from 1, so the first row gets 2400 - 130 = 2270 and the fifth 2400 -
            // 650 = 1750.
            const auto place = static_cast<int32_t>(best.size()) + 1;
            best.push_back(MakeShared<SimpleStringCellInfo>());
            best.back()->strList = {std::to_string(place), name, std::to_string(2400 - 130 * place)};
        }
        ranks->Refresh(best);
    }
    void OnLanguageChosen(int32_t language) {
        SettingManager::instance().SetEnum(ESettingType::Language, static_cast<I18NType>(language), false);
        // A description of several records does not follow by itself.
        Widget<TitanSheet>(EWidget::Sheet)->SetContext(chosen);
    }

    Shared<ChosenTitan> chosen;
    Ref<SlidableToggle> level;
    Ref<TimeText> clock;
};
DESCRIBE(WidgetTrial, UIComponent) {}

} // namespace
} // namespace varno
