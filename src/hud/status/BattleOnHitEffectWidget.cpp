/*
 * Turns a weapon hit on the host, or on the titan he is in, into an image that is rotated by the
 * attacker's direction and then fades. OnReceiveHit filters the hit and sets the angle, PlayEfx
 * starts the fade, and the tween drives SetAlpha until OnCompleteFade switches the image off.
 */
#include "hud/status/BattleOnHitEffectWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "game/utility/Conversions.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/UIImage.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleOnHitEffectWidget, UIComponent) {}

bool BattleOnHitEffectWidget::Init() {
    mHitEffectImg = Object().Child("Image")->Get<UIImage>();
    OnCompleteFade();
    return true;
}

void BattleOnHitEffectWidget::RegisterListener() {
    Listen(ProxyModelIndex::FightScenePM_hit, &BattleOnHitEffectWidget::OnReceiveHit);
}

void BattleOnHitEffectWidget::OnReceiveHit() {
    constexpr int32_t byWeapon = 0;
    const pb::HitDTO& hit = *Models().FightScenePM()->hit;
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    if (hit.damagetype() != byWeapon || !host) return;
    const TitanPM& titan = *host->spawnTitan;
    // The titan's uid counts only while the titan is active.
    if (hit.target() != host->uid && !(titan.isActive && hit.target() == titan.uid)) return;

    const auto bodyOf = [](int32_t uid) {
        const Ref<JovAbstractPlayer> entity = JovEntityManager::instance().GetEntity(uid);
        return entity ? entity->cachedTrans() : nullptr;
    };
    // Falls back to the host's own body when the titan is inactive or its entity is not found.
    Ref<GameObject> own = titan.isActive ? bodyOf(titan.uid) : nullptr;
    if (!own) own = bodyOf(host->uid);
    const Ref<GameObject> attacker = bodyOf(hit.attack());
    // Without both bodies there is no direction, so the hit is dropped and a running fade keeps
    // its angle.
    if (!own || !attacker) return;

    const Vec3 direction = Normalize(attacker->Position() - own->Position());
    Object().SetLocalEuler({0, 0, JovUtility::CalculateAngle(own->Forward(), direction, own->Right())});
    PlayEfx();
}

void BattleOnHitEffectWidget::PlayEfx() {
    // Two tweens must not write the alpha at once. The image is activated after this, so it ends
    // up on even if ending the old tween runs OnCompleteFade.
    if (mHitTweener) mHitTweener->End();
    mHitEffectImg->Object().SetActive(true);
    SetAlpha(1);
    mHitTweener = Tween::Start(1, 0, 1, {this, &BattleOnHitEffectWidget::SetAlpha},
                               {.ease = Ease::SineIn, .then = {this, &BattleOnHitEffectWidget::OnCompleteFade}});
}

void BattleOnHitEffectWidget::SetAlpha(float alpha) { mHitEffectImg->SetColor({1, 1, 1, alpha}); }

void BattleOnHitEffectWidget::OnCompleteFade() { mHitEffectImg->Object().SetActive(false); }

} // namespace varno
