/*
 * Fills the rows of a ranking and the headings above them. The kind of ranking decides how the
 * second figure is written and what both columns are called, so RateTextOf and SetType have to be
 * changed together.
 */
#include "lobby/boards/LobbyRankCell.h"

#include "core/text/FormatText.h"
#include "core/text/NumericStringManager.h"
#include "data/UISpriteUtility.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "lobby/boards/LobbyRankInfo.h"
#include "ui/text/LocalizationText.h"

namespace varno {

namespace {

// The same field is a percentage for wins, a decimal number for kills and a whole number for
// anything else, which is how scores arrive here.
std::string RateTextOf(const LobbyRankInfo& row) {
    if (row.rankType == ERankType::Win) return NumericStringManager::GetPercentage2(row.rate);
    if (row.rankType == ERankType::Kill) return FormatText("{0:F}", row.rate);
    return NumericStringManager::GetNumber(engine::ToInteger(row.rate));
}

} // namespace

using RankNumWidget = LobbyRankCell::RankNumWidget;
DESCRIBE(RankNumWidget, UIComponent) {}
DESCRIBE(LobbyRankCell, UICell) {}
DESCRIBE(LobbyRankTitleWidget, UIComponent) {}

void LobbyRankCell::RankNumWidget::SetRank(int32_t rank) {
    constexpr int32_t ImgCount = 3;
    // Counts on from the Gold slot, so the three medals must stay side by side in EWidget. Rank 2
    // lights the one at i = 1 and puts out the others.
    for (int32_t i = 0; i < ImgCount; ++i) Widget(Slot(EWidget::Gold, i))->SetActive(rank == i + 1);
    // Rank 4 and below in the table show as a number. A rank of 0 shows neither medal nor number.
    Widget(EWidget::Number)->SetActive(rank > ImgCount);
    Widget<Text>(EWidget::Number)->SetString(NumericStringManager::GetNumber(rank));
}

bool LobbyRankCell::Init() {
    rankWidget = AddWidget<RankNumWidget>(EWidget::RankRoot);
    return true;
}

// Every slot is written each time, the highlight also when it is off, so a cell that is filled
// again keeps nothing of its former row.
void LobbyRankCell::SetCell(const ListItem& item) {
    const Shared<LobbyRankInfo> row = item.Record<LobbyRankInfo>();
    rankWidget->SetRank(row->rank);
    Widget<Image>(EWidget::FlagImage)->SetSprite(UISpriteUtility::GetNationSprite(row->flagId));
    Widget<Text>(EWidget::NameText)->SetString(row->name);
    Widget<Text>(EWidget::CountText)->SetString(NumericStringManager::GetNumber(row->count));
    Widget<Text>(EWidget::RateText)->SetString(RateTextOf(*row));
    Widget(EWidget::Highlight)->SetActive(row->isHost);
}

void LobbyRankTitleWidget::SetType(ERankType rankType) {
    constexpr int32_t winCountId = 70074, winRateId = 70073, killCountId = 70078, killRateId = 70077, scoreId = 16132;
    const Ref<LocalizationText> countText = Widget<LocalizationText>(EWidget::CountText);
    const Ref<LocalizationText> rateText = Widget<LocalizationText>(EWidget::RateText);
    if (rankType == ERankType::Score) {
        countText->SetId(scoreId);
        // This heading is a fixed word and has no text id, so it reads the same in every language.
        rateText->SetText("Mvp");
    } else {
        // Past the score case, whatever isn't Win gets the headings for kills.
        countText->SetId(rankType == ERankType::Win ? winCountId : killCountId);
        rateText->SetId(rankType == ERankType::Win ? winRateId : killRateId);
    }
}

} // namespace varno
