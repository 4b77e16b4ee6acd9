/*
 * Builds the reward page from the titan result in the model: a line for each reason, then the sums
 * without and with the month card. The page then follows the video's offer in PlayerPM, which may
 * open a pop-up and later adds one more line and raises both sums. cachedAdvReward links these two
 * steps, holding the amount between the offer and its grant.
 */
#include "hud/results/titan/TitanSettlementRewardWidget.h"

#include "hud/HudHooks.h"
#include "hud/notices/NoticeText.h"
#include "hud/results/BattleRewardPop.h"
#include "hud/results/titan/TitanSettlementVipWidget.h"
#include "protocol/AdaptUtility.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/SimpleObjPool.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TitanSettlementRewardWidget, UIComponent) {}
DESCRIBE(TitanSettlementDetailRewardWidget, UIComponent) {}
DESCRIBE(TitanSettlementTotalRewardWidget, UIComponent) {}

namespace {

constexpr int32_t SilverId = 36002, ExpId = 36005;
// By ESettlmentRewardDetailType.
constexpr std::array detailTypeNameIds{19411, 19412, 18307, 19414, 19415};

const pb::TitanFightResultDTO& TitanResult() { return *Models().TitanScenePM()->titanResult; }

// The kind is the index into the table, so a new kind needs its text id at the same position; at()
// throws for one beyond the end.
std::string NameOfDetail(ESettlmentRewardDetailType kind) {
    return NoticeText(detailTypeNameIds.at(static_cast<size_t>(kind)), {TitanResult().endrank()});
}

// Each line carries one resource, so a silver line of 120 and an experience line of 40 together
// fill a single Earnings. Amounts are set, not added, and other resources are ignored.
void Note(Earnings& earnings, const pb::TitanFightRewardDetailDTO& line) {
    if (line.rid() == SilverId) earnings.silver = line.count();
    if (line.rid() == ExpId) earnings.exp = line.count();
}

// What a video adds to. 0 when there is nothing more to earn.
int32_t SilverForTheFight() {
    // The 0 also keeps the pop-up closed in OnAdvRewardUpdate.
    if (TitanResult().iscash2weeklymax() || TitanResult().endcash2() < 1) return 0;
    int32_t silver = 0;
    for (const pb::TitanFightRewardDetailDTO& line : TitanResult().rewarddetail()) {
        const bool isEarned =
            line.detailtype() == pb::TFX_FightRewardType_VICTORY || line.detailtype() == pb::TFX_FightRewardType_RANK;
        // Only victory and rank count: with 100 for victory, 50 for rank and 30 for something else
        // the result is 150.
        if (isEarned && line.rid() == SilverId) silver += line.count();
    }
    return silver;
}

} // namespace

bool TitanSettlementRewardWidget::Init() {
    totalWidget = AddWidget<TitanSettlementTotalRewardWidget>(EWidget::TotalRoot);
    detailWidget = AddWidget<TitanSettlementDetailRewardWidget>(EWidget::DetailRoot);
    vipWidget = AddWidget<TitanSettlementVipWidget>(EWidget::VipRoot);
    ShowDetails();
    ShowSums();
    // He has watched it before he started the game anew.
    if (BattleRewardPop::IsPaid())
        cachedAdvReward = BattleRewardPop::WorthOfVideo(SilverForTheFight(), pb::ADV_TITAN_FIGHT_END_REWARD);
    // Must follow ShowSums, which sets the cells and would wipe out an amount already added for
    // the video.
    OnAdvRewardUpdate();
    return true;
}

void TitanSettlementRewardWidget::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_advFightRewardCash2, &TitanSettlementRewardWidget::OnAdvRewardUpdate);
}

void TitanSettlementRewardWidget::ShowDetails() {
    detailWidget->Warn(TitanResult().isshitman());
    if (TitanResult().isshitman()) return;
    OrderedMap<ESettlmentRewardDetailType, Earnings> byKind;
    for (const pb::TitanFightRewardDetailDTO& line : TitanResult().rewarddetail()) {
        const auto kind = AdaptUtility::AdaptSettlementRewardDetailType(line.detailtype(), TitanResult().iswin());
        // Lines of the same kind share one entry and so one cell. Count marks a line that belongs
        // to no kind and is left out.
        if (kind != ESettlmentRewardDetailType::Count) Note(byKind[kind], line);
    }
    for (const auto& [kind, earnings] : byKind) detailWidget->AddCell(NameOfDetail(kind), earnings);
}

// What he was paid includes the card's share exactly when he has the card.
void TitanSettlementRewardWidget::ShowSums() {
    const Earnings paid{TitanResult().endcash2(), TitanResult().endexp()};
    Earnings ofTheCard;
    for (const pb::TitanFightRewardDetailDTO& line : TitanResult().mvpdetail()) Note(ofTheCard, line);
    // Paid 150 with the card and a share of 50 shows 100 and 150. Paid 100 without the card and
    // the same share shows 100 and 150 too.
    const Earnings without = Hooks<HudHooks>().getMvp() ? paid - ofTheCard : paid;
    totalWidget->cell->Set(without);
    vipWidget->cell->Set(without + ofTheCard);
}

// Runs at each change of the offer and once from Init. The pop-up opens only when no amount was
// held before, so a changed offer updates the amount without opening it again.
void TitanSettlementRewardWidget::OnAdvRewardUpdate() {
    const int32_t offer = Models().PlayerPM()->advFightRewardCash2, silver = SilverForTheFight();
    // With a lost link of the lobby it comes later than the result.
    if (offer > 0 && silver > 0 && std::exchange(cachedAdvReward, offer) == 0)
        BattleRewardPop::OpenPanel(silver, pb::ADV_TITAN_FIGHT_END_REWARD);
    if (cachedAdvReward <= 0 || offer != BattleRewardPop::granted) return;
    BattleRewardPop::RememberPaid();
    // Taking the amount out leaves 0, so a repeated grant stops at the check above. A held amount
    // of 80 gives one line of 80 and raises both sums by 80.
    const Earnings forTheVideo{.silver = std::exchange(cachedAdvReward, 0)};
    detailWidget->AddCell(NameOfDetail(ESettlmentRewardDetailType::Adv), forTheVideo);
    totalWidget->cell->Add(forTheVideo);
    vipWidget->cell->Add(forTheVideo);
}

// ---- Its parts

bool TitanSettlementDetailRewardWidget::Init() {
    pool = Widget<SimpleObjPool>(EWidget::List);
    pool->Init(3, [this](GameObject& copy) -> Ref<Component> { return AddWidget<TitanSettlementRewardCell>(copy); });
    return true;
}

void TitanSettlementDetailRewardWidget::AddCell(std::string_view name, Earnings earnings) {
    const Ref<TitanSettlementRewardCell> cell = pool->FetchComponent<TitanSettlementRewardCell>();
    cell->SetName(name);
    cell->Set(earnings);
}

// List and warning exclude each other. It is called with false as well, to bring the list up for a
// normal result.
void TitanSettlementDetailRewardWidget::Warn(bool warns) {
    Widget(EWidget::List)->SetActive(!warns);
    Widget(EWidget::Warn)->SetActive(warns);
}

bool TitanSettlementTotalRewardWidget::Init() {
    // ShowSums writes to this cell soon after the widget is added, so it has to exist once Init is
    // done.
    cell = AddWidget<TitanSettlementRewardCell>(EWidget::Cell);
    Widget(EWidget::OutRange)->SetActive(TitanResult().iscash2weeklymax());
    return true;
}

} // namespace varno
