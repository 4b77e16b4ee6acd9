/*
 * Leads the player through a list of steps, one list on foot and one for the titan. Next moves
 * index on, clears the overlay and has Show broadcast what the new step needs; OnFrame then asks
 * IsReached whether its goal is met and calls Next again. Steps that wait for a touch are also
 * moved on by GuideToNext. While the host is dead, or lacks the titan a step speaks of, the
 * overlay is hidden and the goal is not tested. After the last step Finish records the completion.
 */
#include "hud/guide/TutorialScript.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/player/EHideFlagType.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/zone/JovDamageArea.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"
#include "engine/platform/Input.h"
#include "engine/platform/Preferences.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/Bearings.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/TitanLesson.h"
#include "game/world/JovGameplayFramework.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "ui/Screens.h"
#include "view/sound/CommonUISound.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void TutorialScript::Step::Describe(Fields<Step>& fields) {
    fields("text", &Step::text);
    fields("box", &Step::box);
    fields("arrow", &Step::arrow);
    fields("circle", &Step::circle);
    fields("hint", &Step::hint);
    fields("mask", &Step::mask);
    fields("marker", &Step::marker);
    fields("zone", &Step::zone);
    fields("until", &Step::until);
    fields("inTitan", &Step::inTitan);
    fields("ofTwoWeapons", &Step::ofTwoWeapons);
}

DESCRIBE(TutorialScript, UIComponent) {
    fields("onFoot", &TutorialScript::onFoot);
    fields("forTheTitan", &TutorialScript::forTheTitan);
}

namespace {

Row<fbs::TutorialInfo> RowOfTheRange() { return StaticDataManager::instance().getTutorialInfo(1); }

Ref<GameObject> PutUpMarker(int32_t rid) {
    for (const fbs::TResAreaTrigger* trigger : Each(RowOfTheRange()->AreaTriggerList())) {
        if (trigger->Rid() != rid) continue;
        const Shared<const GameObject> original = ResourceManager::instance().GetPrefab(TextOf(trigger->ResPath()));
        // A missing prefab ends the search and is reported just like an unknown id; the caller
        // gets an empty reference.
        if (!original) break;
        GameObject& marker = original->Clone();
        const Row place = trigger->Pos();
        marker.SetPosition({place->X(), place->Y(), place->Z()});
        return &marker;
    }
    Faults::Report("the tutorial has no marker {}", rid);
    return {};
}

// Only to look at: no server knows of it.
void PutUpZone(int32_t rid) {
    for (const fbs::TResDamageArea* area : Each(RowOfTheRange()->DamageAreaList())) {
        if (area->Rid() != rid) continue;
        pb::SafeZoneStepDTO centres;
        centres.set_safezonecenterx(Row(area->SafeZone())->X());
        // The message is flat, so its y takes the z of the world.
        centres.set_safezonecentery(Row(area->SafeZone())->Z());
        centres.set_poisonzonecenterx(Row(area->PoisonZone())->X());
        centres.set_poisonzonecentery(Row(area->PoisonZone())->Z());
        return JovGameplayFramework::instance().m_damageArea->SetAreaFromLocalDTO(
            centres, area->Speed(), area->SafeZoneRadius(), area->PoisonZoneRadius());
    }
    Faults::Report("the tutorial has no zone {}", rid);
}

int32_t IndexInInventory(const Ref<GameObject>& part) {
    // An empty part never enters the loop and gives -1, which stands for nothing to point at.
    for (int32_t i = 0; part && i < part->Parent()->ChildCount(); ++i) {
        if (&part->Parent()->ChildAt(i) == part.Get()) return i;
    }
    return -1;
}

bool HasTwoWeapons() {
    const Ref<JovAbstractPlayer> titan = JovUtility::GetPlayerTitanEntity(JovUtility::GetHostPlayerId());
    return titan && titan->WeaponModule().GetWeapon(1);
}

// The fourth child gives 1 << 3, that is 8, and no part gives 0. The test comes first, as -1 must
// not be shifted by.
int32_t BitInInventory(const Ref<GameObject>& part) { return part ? 1 << IndexInInventory(part) : 0; }

} // namespace

void TutorialScript::RegisterListener() {
    Listen(EventID::Battle_Start, &TutorialScript::Next);
    Listen(EventID::GuideToNext, [this] {
        // Touches and run-out clocks count only for a step that waits for them; otherwise a stray
        // one would skip a task.
        if (Current() && Current()->until == Goal::Touched) Next();
    });
    Listen(EventID::Battle_Widget_HideFlag, [this](EHideFlagType flag, bool value) {
        if (flag == EHideFlagType::NearItem) isNearItem = value;
    });
    Listen(EventID::GuideReturn, &TutorialScript::Leave);
    // A titan match may be over before its lesson.
    Listen(EventID::Settlement_Ready, [] { CloseScreen(EScreen::FirstGuidePanel); });
}

const std::vector<TutorialScript::Step>& TutorialScript::Steps() const {
    // Both lists share one index, so the mode must stay the same for the length of the lesson.
    return JovUtility::IsTitanMode() ? forTheTitan : onFoot;
}

const TutorialScript::Step* TutorialScript::Current() const {
    // Empty before the first step and after the last, so callers test it before they read a step.
    return index >= 0 && index < std::ssize(Steps()) ? &Steps()[static_cast<size_t>(index)] : nullptr;
}

void TutorialScript::OnFrame() {
    const bool isThere = JovUtility::IsHostPlayerValid() && JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // The checks below read the host's record and the current step without testing them again.
    if (!Current() || !isThere) return;
    HideWhatIsNotThere();
    if (isHidden || !IsReached(Current()->until)) return;
    CommonUISound::instance().Play(CommonUISound::E_OK);
    Next();
}

// The dead look at their killer and the countdown. Who has lost his titan hears of its weapons when he has it back.
void TutorialScript::HideWhatIsNotThere() {
    const auto state = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId())->playerState;
    const bool isGone = state == E_PLAYER_ST_DEAD || (Current()->inTitan && !IsReached(Goal::InTitan));
    // The exchange returns the former state, so the overlay is cleared or shown again only when
    // that state changes, not in each frame.
    if (std::exchange(isHidden, isGone) == isGone) return;
    isGone ? EventManager::instance().BroadCast(EventID::GuideReset) : Show(*Current());
}

void TutorialScript::Next() {
    ++index;
    // A titan with a single weapon passes over a step about two: if that is step 3, index goes
    // from 2 to 4.
    if (Current() && Current()->ofTwoWeapons && !HasTwoWeapons()) ++index;
    // The field is emptied along with it, so that a step without a marker does not measure its way
    // to the old one.
    if (marker) std::exchange(marker, nullptr)->Destroy();
    EventManager& events = EventManager::instance();
    // Must come before Show: a box ignores texts for other places, so without this the old text
    // would stay beside the new one.
    events.BroadCast(EventID::GuideReset);
    // Reports the step about to begin. After the last one index lies past the end of the list, and
    // that is reported too.
    events.BroadCast(JovUtility::IsTitanMode() ? EventID::EVT_TITAN_TUTORIAL_STEP : EventID::EVT_TUTORIAL_STEP, index);
    Current() ? Show(*Current()) : Finish();
}

void TutorialScript::Show(const Step& step) {
    EventManager& events = EventManager::instance();
    if (step.text) {
        // A text of 0 stands for the start page. Only a step that waits for a touch gets a box
        // that can be closed by one.
        events.BroadCast(EventID::GuideByTextBox, step.text, step.box, step.until == Goal::Touched);
    } else {
        events.BroadCast(EventID::GuideByPanel, 0);
    }
    events.BroadCast(EventID::GuideByArrow, IndexInInventory(step.arrow));
    events.BroadCast(EventID::GuideByCircle, IndexInInventory(step.circle));
    events.BroadCast(EventID::GuideByArea, BitInInventory(step.hint));
    // Inverted because set bits lift masks: everything is lifted but the one this step wants.
    events.BroadCast(EventID::GuideByMask, ~BitInInventory(step.mask));
    if (step.marker) marker = PutUpMarker(step.marker);
    if (step.zone) PutUpZone(step.zone);
}

bool TutorialScript::IsReached(Goal goal) const {
    constexpr float reach = 2, fieldOfView = 20;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    const Ref<JovAbstractPlayer> host = JovPlayerManager::instance().HostPlayer()->playerEntity();
    // Without a marker the way is zero and so is the distance, which makes Reached and Faced true
    // at once.
    const Vec3 way = marker ? marker->Position() - JovUtility::GetPlayerPos(host) : Vec3(0);
    const float distance = glm::length(way);
    // Only the turn to the side counts; looking up or down does not change the view used here.
    const Vec3 view = FromEuler(0, JovUtility::GetPlayerEuler(host).y, 0) * Forward;
    switch (goal) {
    case Goal::Touched:
        // A key has taken the mouse, with which he would touch the start page.
        return Current()->text == 0 && Input::MouseCaptured();
    case Goal::Reached:
        // After a restart he may stand at the rifle already, with the first arrow behind him.
        return distance < reach || IsReached(Goal::AtAnItem);
    case Goal::Faced:
        // Comparing with the distance times the cosine saves dividing by it. At 10 away the view
        // must cover more than about 9.4 of the way, which is an angle under 20 degrees to either
        // side. Closer than 2 the direction no longer matters.
        return distance < reach || glm::dot(view, way) > distance * std::cos(glm::radians(fieldOfView));
    case Goal::AtAnItem:
        // Who already has a weapon active is past looking for one, so the step does not hold him
        // up.
        return isNearItem || IsReached(Goal::Armed);
    case Goal::Armed:
        return record->activeWeaponSlot != 0;
    case Goal::Killed:
        return record->killCount > 0;
    case Goal::Charged:
        // Once the titan is out its energy no longer matters, so an active one counts as charged.
        return record->spawnTitan->isActive ||
               record->titanEnergy >= JovUtility::GetCurrentTitanLevelData()->TitanEnergy();
    case Goal::InTitan:
        return record->spawnTitan->isActive;
    }
    return false;
}

void TutorialScript::Finish() {
    const bool isTitan = JovUtility::IsTitanMode();
    // Titan and survival lessons are recorded apart, so finishing one leaves the other open.
    SettingManager::instance().SetBool(isTitan ? ESettingType::TitanGuideComplete : ESettingType::SurviveGuideComplete,
                                       true, true);
    if (isTitan) {
        Preferences::Delete(JovUtility::titanLessonKey);
        // The titan lesson runs inside a match that goes on, so only the overlay closes. The other
        // one hides the HUD and ends on the closing page.
        return CloseOwnWindow();
    }
    SetActiveSafely(FindScreen(EScreen::BattleTopPanel), false);
    // That lifts the fingers, and frees the mouse.
    SetActiveSafely(FindScreen(EScreen::BattleMainPanel), false);
    EventManager::instance().BroadCast(EventID::GuideByPanel, 1);
}

// The match's link closes at once, so the word goes by the lobby's.
void TutorialScript::Leave() const {
    // Once the steps are through there is none to report, and leaving from the closing page sends
    // no exit step.
    if (Current()) {
        EventManager::instance().BroadCast(
            JovUtility::IsTitanMode() ? EventID::EVT_TITAN_TUTORIAL_EXIT_STEP : EventID::EVT_TUTORIAL_EXIT_STEP, index);
    }
    JovStatisticUtil::instance().EndFight(EEndFightReason::E_REASON_RETURN_TO_LOBBY);
    GiveUpCurrentFight();
}

} // namespace varno
