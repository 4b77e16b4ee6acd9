/*
 * Turns the player's records into texts and a chart. AnalysisPanel picks one battle royale record
 * by toggle and has AnalysisWidget write it, reading the model only when it opens or a toggle is
 * touched. TitanAnalysisPanel has a single record and follows its changes in the model.
 */
#include "lobby/boards/AnalysisPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/text/FormatText.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "lobby/boards/LobbyRankInfo.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/RadarChartGraphic.h"
#include "ui/widget/SimpleToggleGroup.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

DESCRIBE(AnalysisWidget, UIComponent) {}
DESCRIBE(AnalysisPanel, UIComponent) {}
DESCRIBE(TitanAnalysisPanel, UIComponent) {}

void AnalysisWidget::Show(const pb::VarnoStatDTO& stat) {
    using Numbers = NumericStringManager;
    // Each row pairs a slot with its finished text, so a new figure needs a slot in EWidget and a
    // row here. The rates are worked out from the counts: 5 wins in 20 fights give 0.25, which
    // goes to GetPercentage.
    const std::pair<EWidget, std::string> figures[] = {
        {EWidget::FightCountText, Numbers::GetNumber(stat.fightcount())},
        {EWidget::KillCountText, Numbers::GetNumber(stat.killcount())},
        {EWidget::WinCountText, Numbers::GetNumber(stat.wincount())},
        {EWidget::InTenCountText, Numbers::GetNumber(stat.top10count())},
        {EWidget::KDText, FormatText("{0:F}", RatioOf(stat.killcount(), stat.deadcount()))},
        {EWidget::WinRateText, Numbers::GetPercentage(RatioOf(stat.wincount(), stat.fightcount()))},
        {EWidget::InTenRateText, Numbers::GetPercentage(RatioOf(stat.top10count(), stat.fightcount()))},
    };
    for (const auto& [slot, figure] : figures) Widget<Text>(slot)->SetString(figure);
}

bool AnalysisPanel::Init() {
    fightModeGroup = AddWidget<SimpleToggleGroup>(EWidget::TypeGroup);
    fightModeGroup->OnClickCellCallBack = {this, &AnalysisPanel::Select};
    analisisWidget = AddWidget<AnalysisWidget>(EWidget::Content);
    return true;
}

void AnalysisPanel::SetActive(bool isActive) {
    if (isActive) {
        EventManager::instance().BroadCast(EventID::EVT_OPEN_CAREER_PANEL);
        // Every opening starts again at the solo record, and the figures are written before the
        // panel is shown. Init must have run by then, since Select uses both widgets.
        Select(0);
    }
    UIComponent::SetActive(isActive);
}

void AnalysisPanel::Select(int32_t mode) {
    // The order is that of the toggles: 0 solo, 1 team of two, 2 team of four, 3 the old record.
    // Moving one means moving the other.
    constexpr std::array records{&PlayerPM::soloStat, &PlayerPM::team2Stat, &PlayerPM::team4Stat, &PlayerPM::oldStat};
    // The inner star reaches the player, the member pointer picks the record's Shared, and the
    // outer star opens it, so the record must exist. From mode 4 on the old figures stay and only
    // the highlight moves; mode must not be negative.
    if (mode < std::ssize(records)) analisisWidget->Show(*(*Models().PlayerPM().*records[static_cast<size_t>(mode)]));
    fightModeGroup->SetHighlight(mode);
}

bool TitanAnalysisPanel::Init() {
    Show();
    return true;
}

void TitanAnalysisPanel::RegisterListener() { Follow(ProxyModelIndex::PlayerPM_titanStat, &TitanAnalysisPanel::Show); }

void TitanAnalysisPanel::Show() {
    const pb::TitanStatDTO& stat = *Models().PlayerPM()->titanStat;
    const std::pair<EWidget, int32_t> counts[] = {
        {EWidget::WinCount, stat.wincount()},          {EWidget::Mvp, stat.mvpcount()},
        {EWidget::ContinueKill, stat.topkeepkill()},   {EWidget::Weakness, stat.weaknessdamage()},
        {EWidget::KillActor, stat.pilotkillscore()},   {EWidget::KillTitan, stat.titankillscore()},
        {EWidget::Stronghold, stat.strongholdscore()}, {EWidget::TotalScore, stat.totalscore()},
    };
    for (const auto& [slot, count] : counts) Widget<Text>(slot)->SetString(NumericStringManager::GetNumber(count));
    Widget<Text>(EWidget::Kd)->SetString(FormatText("{0:#0.##}", RatioOf(stat.killcount(), stat.deadcount())));

    const Ref<RadarChartGraphic> chart = Widget<RadarChartGraphic>(EWidget::RaderChart);
    // The order here is the order of the chart's axes. The values go in as ranks and are turned
    // into lengths in place, before MarkAll has the chart take them up.
    chart->values = {stat.pilotkillerrank(), stat.kdrank(), stat.totaldamagerank(), stat.weaknessdamagerank(),
                     stat.titankillerrank()};
    for (float& value : chart->values) value = GetCahrtValue(value);
    chart->MarkAll();
}

// Who has no rank yet counts as the last.
float TitanAnalysisPanel::GetCahrtValue(float rank) {
    // Rank 1 gives (11 - 1) * 0.1 = 1, rank 3 gives 0.8 and rank 10 gives 0.1. Rank 0 is taken as
    // 10, so it also gives 0.1. Rank 15 would give -0.4 and is held at 0.
    return std::clamp((11 - (rank >= 1 ? rank : 10)) * 0.1f, 0.f, 1.f);
}

} // namespace varno
