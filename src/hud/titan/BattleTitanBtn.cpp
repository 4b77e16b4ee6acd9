/*
 * Compares the host's titan energy with the amount his titan's level asks for, and keeps the
 * result in canClick. Init reads that amount and updates the button once; later updates come
 * through the followed titanEnergy. A click sends an event that carries canClick, and a request
 * with the host's position and rotation. Only where IsNewbieGuid holds does missing energy stop
 * the click.
 */
#include "hud/titan/BattleTitanBtn.h"

#include "battle/EBattleSceneMsgType.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleTitanBtn, UIComponent) {}

bool BattleTitanBtn::Init() {
    fillImage = Widget<Image>(EWidget::Fill);
    activeObj = Widget(EWidget::ActiveObj);
    // This has to be set before UpdateTitanEnergy runs below, which compares and divides by it.
    maxEnergy = JovUtility::GetCurrentTitanLevelData()->TitanEnergy();
    OnClick(EWidget::Btn, [this] { OnClicked(); });
    UpdateTitanEnergy();
    return true;
}

void BattleTitanBtn::RegisterListener() {
    Follow(ProxyModelIndex::FightScenePM_remotePlayers_titanEnergy, &BattleTitanBtn::UpdateTitanEnergy);
}

void BattleTitanBtn::UpdateTitanEnergy() {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    if (!host) return;
    // The former value is kept so that TitanReady goes out only when the limit is crossed: with a
    // maximum of 100, going from 90 to 100 sends it and staying at 100 does not. Since canClick
    // starts as false, energy that is already full in Init sends it too.
    const bool couldClick = std::exchange(canClick, host->titanEnergy >= maxEnergy);
    fillImage->SetFillAmount(Fraction(host->titanEnergy, maxEnergy));
    activeObj->SetActive(canClick);
    if (canClick && !couldClick)
        EventManager::instance().BroadCast(EventID::BattleTitanSceneNotify, ETitanSceneMsgType::TitanReady);
}

// Whatever the energy, for the server decides.
void BattleTitanBtn::OnClicked() const {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || host->playerState() == E_PLAYER_ST_FALLING || (JovUtility::IsNewbieGuid() && !canClick)) return;
    EventManager::instance().BroadCast(EventID::EVT_CLICK_SUMMON_TITAN, canClick);
    JovCommoncmd::SendSummonTitan(*host, host->cachedTrans()->Position(), host->cachedTrans()->Rotation());
}

} // namespace varno
