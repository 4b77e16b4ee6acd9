/*
 * Shows the Hp and Ep of the player named by Battle_SetHostPlayer, and a forecast of his Hp while
 * a supply is considered. SetPlayer has to run first: it sets the player, playerId and
 * isHostPlayer that the other handlers check, and until then the refreshes do nothing. Later
 * events are compared with playerId, and those about other players are dropped.
 */
#include "hud/status/BattleHostHpWidget.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "game/utility/Fighters.h"
#include "hud/notices/BattleRecoverNotifyWidget.h"
#include "hud/status/HealthBar.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleHostHpWidget, UIComponent) {}

bool BattleHostHpWidget::Init() {
    hpBar = AddWidget<HealthBar>(EWidget::HpBarImage);
    epBarImage = Widget<Image>(EWidget::EpBarImage);
    fcBarImage = Widget<Image>(EWidget::FcBarImage);
    speedRoot = Widget(EWidget::SpeedRoot);
    AddWidget<BattleRecoverNotifyWidget>(EWidget::RecoverNotify);
    return true;
}

void BattleHostHpWidget::RegisterListener() {
    Listen(EventID::Battle_SetHostPlayer, &BattleHostHpWidget::SetPlayer);
    Listen(EventID::BattleMap_ClickableSignal_Draw, &BattleHostHpWidget::OnSignalDraw);
    Listen(EventID::BattleMainPanel_SupplyUse_Forecast, &BattleHostHpWidget::OnForecast);
    for (const auto id : {EventID::Actor_Hp_Update, EventID::Actor_MaxHp_Update}) {
        Listen(id, [this](int32_t uid, int32_t) {
            if (uid == playerId) RefreshHp();
        });
    }
    Listen(EventID::Actor_Ep_Update, [this](int32_t uid, int32_t) {
        if (uid == playerId) RefreshEp();
    });
    // The id is passed as a function, because playerId is not known yet and changes with
    // SetPlayer.
    FollowRecord(
        ProxyModelIndex::FightScenePM_remotePlayers_playerState, [this] { return playerId; },
        &BattleHostHpWidget::RefreshHp);
}

void BattleHostHpWidget::SetPlayer(int32_t uid) {
    const Ref<JovPlayerHandle> handle = JovPlayerManager::instance().GetPlayer(uid);
    // An unknown uid, or one without an entity, leaves the previous player in place.
    if (!handle || !handle->playerEntity()) return;
    player = handle->playerEntity();
    playerId = uid;
    isHostPlayer = uid == JovUtility::GetHostPlayerId();
    // For anyone but the host the widget is hidden, and the Ep and forecast handlers return early.
    SetActive(isHostPlayer);
    RefreshHp();
    RefreshEp();
}

void BattleHostHpWidget::RefreshHp() {
    if (player) hpBar->Show(*player);
}

void BattleHostHpWidget::RefreshEp() {
    constexpr int32_t fasterAbove = 2;
    if (!player || !isHostPlayer) return;
    const JovAbstractEntityDataSheet& sheet = player->entityData();
    // The mark needs more than the limit: an Ep of 2 hides it, 3 shows it.
    speedRoot->SetActive(sheet.Ep > fasterAbove);
    epBarImage->SetFillAmount(Fraction(sheet.Ep, sheet.MaxEp));
}

void BattleHostHpWidget::OnForecast(int32_t add, float addRate, float maxRate) {
    if (!isHostPlayer) return;
    hpAdd = static_cast<float>(add);
    hpAddRate = addRate;
    maxHpRate = maxRate;
    RefreshForecast();
}

void BattleHostHpWidget::RefreshForecast() {
    if (!player) return;
    const JovAbstractEntityDataSheet& sheet = player->entityData();
    // hpAdd is in points and hpAddRate a share of the maximum, so only the points are divided by
    // MaxHp. With 40 of 100 Hp, 10 points and a rate of 0.25 give 0.75, which a maxHpRate of 0.6
    // cuts to 0.6.
    const float healed = Fraction(static_cast<float>(sheet.Hp) + hpAdd, sheet.MaxHp) + hpAddRate;
    fcBarImage->SetFillAmount(std::min(healed, maxHpRate));
}

void BattleHostHpWidget::OnSignalDraw(int32_t uid, Vec2 posScale) {
    // A negative coordinate means that no signal is drawn: {0.4, 0.7} sets HasSignaled, {-1, -1}
    // clears it, and 0 still counts as drawn.
    if (uid == playerId && player && player->Owner) player->Owner->HasSignaled = posScale.x >= 0 && posScale.y >= 0;
}

} // namespace varno
