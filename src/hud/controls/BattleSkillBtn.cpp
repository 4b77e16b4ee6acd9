/*
 * Shows the cooldown of the skill of whichever fighter the host controls, and casts it at a tap.
 * The ends of the pilot's and the titan's cooldowns are stored apart as match times; UpdateSkill
 * picks the one to show, and UpdateFloat draws what is left. A cast reported by Actor_CastSkill
 * sets a new end, so a tap alone starts no cooldown.
 */
#include "hud/controls/BattleSkillBtn.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/module/JvoSkillModule.h"
#include "battle/player/EHideFlagType.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/clock/JovAsyncClient.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(BattleSkillBtn, UIComponent) {}

namespace {
// The server's time, in milliseconds: while this program stands still, a match may go on or not.
int32_t MatchTime() { return JovAsyncClient::instance().clock().snapshotGameTime(); }
// Seconds become milliseconds on the match clock: 2.5 seconds give now + 2500.
int32_t MatchTimeIn(float seconds) { return MatchTime() + ToInteger(seconds * 1000); }
} // namespace

bool BattleSkillBtn::Init() {
    iconImage = Widget<Image>(EWidget::Icon);
    cdMaskImage = Widget<Image>(EWidget::CdMask);
    cdText = Widget<Text>(EWidget::CdText);
    OnClick(Object(), &BattleSkillBtn::Cast);
    // Must come before UpdateSkill, which reads the ready times set here.
    InitCd();
    UpdateSkill();
    return true;
}

void BattleSkillBtn::RegisterListener() {
    Listen(EventID::Actor_CastSkill, &BattleSkillBtn::OnCastSkill);
    Listen(EventID::Actor_Titan_DriveState_Update, [this](int32_t uid, int32_t, bool) {
        if (uid == JovUtility::GetHostPlayerId()) UpdateSkill();
    });
    Listen(ProxyModelIndex::FightScenePM, [this] {
        InitCd();
        UpdateSkill();
    });
}

// For one who comes back to a match. Only the whole scene says it.
void BattleSkillBtn::InitCd() {
    const int32_t host = JovUtility::GetHostPlayerId();
    // A missing model leaves the earlier ready time as it was.
    if (const auto pilot = JovUtility::GetPlayerPm(host)) {
        actorReady = MatchTimeIn(static_cast<float>(pilot->castSkill_RemainTime));
    }
    if (const auto titan = JovUtility::GetPlayerTitanVehiclePm(host)) {
        titanReady = MatchTimeIn(static_cast<float>(titan->castSkill_RemainTime));
    }
}

void BattleSkillBtn::UpdateSkill() {
    const Ref<JovAbstractPlayer> caster = JovUtility::GetHostFighter();
    const SkillBase* skill = caster ? caster->skillModule().getSkill(caster->skillModule().GetSkillID()) : nullptr;
    if (skill) {
        iconImage->SetSprite(UISpriteUtility::GetSprite(TextOf(skill->Data()->Icon())));
        cdTotalTime = skill->skillCD;
        // Switching between pilot and titan resumes the other's cooldown at its true remainder,
        // since both are kept as end times.
        StartCdCount(caster->IsVehicle() ? titanReady : actorReady);
    }
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_HoldSkill,
                                       skill != nullptr);
}

void BattleSkillBtn::Cast() {
    const Ref<JovAbstractPlayer> caster = JovUtility::GetHostFighter();
    if (caster && !isCooling) caster->skillModule().UseSkill(caster->skillModule().GetSkillID());
}

void BattleSkillBtn::OnCastSkill(int32_t casterUid, int32_t) {
    const int32_t host = JovUtility::GetHostPlayerId();
    const Shared<FightVehiclePM> titan = JovUtility::GetVehiclePm(casterUid);
    // Accepts the host himself or a vehicle that he drives. Casts by others are ignored.
    if (casterUid != host && !(titan && titan->driverUId == host)) return;
    // The conditional picks which of the two members to assign, and the stored end time is then
    // passed on.
    StartCdCount((casterUid == host ? actorReady : titanReady) = MatchTimeIn(cdTotalTime));
}

void BattleSkillBtn::StartCdCount(int32_t until) {
    // A time already reached clears the display at once, which also covers the initial 0.
    if (until <= MatchTime()) return StopCdCount();
    isCooling = true;
    ready = until;
    // With 0 left, the first update draws the mask without waiting for an interval.
    updateTime = 0;
}

void BattleSkillBtn::StopCdCount() {
    isCooling = false;
    cdText->SetString("");
    cdMaskImage->SetFillAmount(0);
}

void BattleSkillBtn::UpdateFloat(float deltaTime) {
    if (!isCooling) return;
    // Taken from the match clock instead of summed frame times, so a pause in the frames adds no
    // error.
    const float cdLeftTime = static_cast<float>(ready - MatchTime()) / 1000;
    if (cdLeftTime < 0) return StopCdCount();
    cdText->SetString(NumericStringManager::GetNumber(ToInteger(std::ceil(cdLeftTime))));
    updateTime -= deltaTime;
    if (updateTime >= 0) return;
    // Adding keeps the overshoot: from -0.016 the next step is due in 0.084 seconds, not 0.1.
    updateTime += UpdateInterval;
    // The divisor is at least 1, so a total of 0 cannot divide by zero.
    cdMaskImage->SetFillAmount(cdLeftTime / std::max(1.0f, cdTotalTime));
}

} // namespace varno
