/*
 * Drives one side's fill bar and numbers from either of two sources: the summed scores of its
 * players or, in stronghold mode, the occupation score from TitanScenePM. Each event it listens to
 * leads to UpdateScore, which picks the source and hands the number to SetScore, where the score
 * is remembered and the bar drawn. The cells share one static flag, so a notice from one side
 * silences the other until a cell is closed.
 */
#include "hud/scores/BattleTitanTeamCell.h"

#include "battle/EBattleSceneMsgType.h"
#include "battle/stronghold/StrongholdContext.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "game/utility/FightMode.h"
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/scores/SideScore.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleTitanTeamCell, UIComponent) {}

void BattleTitanTeamCell::Initialize(const Ref<UIWindow>& window, ECampType camp) {
    campType = camp;
    UIComponent::Initialize(window);
}

bool BattleTitanTeamCell::Init() {
    AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::MemberRoot, campType, false);
    // Needed before UpdateScore, which draws the bar as a share of endScore.
    endScore = JovUtility::GetCurrentTitanLevelData()->FightScore();
    if (!JovUtility::IsTitanStrongholdMode()) {
        Widget<Text>(EWidget::MaxText)->SetString(NumericStringManager::GetNumber(endScore));
    }
    UpdateScore();
    return true;
}

void BattleTitanTeamCell::RegisterListener() {
    Listen(EventID::StrongholdTeamScore_Changed, &BattleTitanTeamCell::UpdateScore);
    Listen(EventID::Actor_Score_Update, &BattleTitanTeamCell::UpdateScore);
    Listen(EventID::Player_Substitute, &BattleTitanTeamCell::UpdateScore);
    Listen(ProxyModelIndex::TitanScenePM, &BattleTitanTeamCell::UpdateScore);
}

void BattleTitanTeamCell::Close() {
    // The flag is static and outlives the cells, so without this it would still be set in the next
    // match.
    notifyed = false;
    UIComponent::Close();
}

void BattleTitanTeamCell::UpdateScore() {
    if (!JovUtility::IsTitanStrongholdMode()) return SetScore(ScoreOfSide(campType));
    const TitanScenePM& scene = *Models().TitanScenePM();
    // AdaptCampType turns team A into a camp as seen here. If that is Enemy, the Host cell finds
    // no match and takes teamBOccupyScore, while the Enemy cell takes teamAOccupyScore.
    SetScore(AdaptCampType(E_ST_TEAM_A) == campType ? scene.teamAOccupyScore : scene.teamBOccupyScore);
}

void BattleTitanTeamCell::SetScore(int32_t score) {
    // Has to come before preScore is overwritten, since it compares the new score with the
    // previous one.
    AnnounceNearEnd(score);
    preScore = score;
    if (!JovUtility::IsTitanStrongholdMode()) {
        Widget<Text>(EWidget::CurText)->SetString(NumericStringManager::GetNumber(score));
    }
    Widget<Image>(EWidget::FillImage)->SetFillAmount(Fraction(score, endScore));
}

// Where each fights for himself, the sum of all the others says nothing about the end.
void BattleTitanTeamCell::AnnounceNearEnd(int32_t score) const {
    if (notifyed || (campType == ECampType::Enemy && JovUtility::IsTitanSoloMode())) return;
    const float threshold = static_cast<float>(endScore) / 0.9f;
    if (static_cast<float>(score) < threshold || static_cast<float>(preScore) >= threshold) return;
    notifyed = true;
    using enum EBattleSceneMsgType;
    const EBattleSceneMsgType notice = campType == ECampType::Host ? BattleHostNearEnd : BattleEnemyNearEnd;
    EventManager::instance().BroadCast(EventID::BattleSceneNotify, notice);
}

} // namespace varno
