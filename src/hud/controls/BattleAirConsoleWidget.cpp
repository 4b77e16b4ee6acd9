/*
 * Serves the controls of a player in the air: a rush button, a pulsing parachute button and a bar
 * for height and speed. The console and the parachute button each keep their own copy of the
 * automatic parachute's state, both fed by the same event, and while it is on they broadcast a
 * warning instead of acting. The pulse and the bar are worked out anew on each frame.
 */
#include "hud/controls/BattleAirConsoleWidget.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/objects/LayerMaskCache.h"
#include "core/text/NumericStringManager.h"
#include "data/StaticDataManager.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "ui/touch/UIEventListener.h"
#include "view/input/InputHandler.h"

#include "battle_generated.h"

#include <numbers>

namespace varno {

DESCRIBE(BattleAirConsoleWidget, UIComponent) {}

bool BattleAirConsoleWidget::Init() {
    AddWidget<ParachuteBtn>(EWidget::ParrachuteBtn);
    AddWidget<ParachuteSpeedBar>(EWidget::ParachuteSpeedBar);
    UIEventListener& rush = UIEventListener::OfButton(*Widget(EWidget::ParaRushBtn));
    rush.SetEvent(UIEventType::PointerDown, this, [this](UIEvent*) { Rush(true); });
    rush.SetEvent(UIEventType::PointerUp, this, [this](UIEvent*) { Rush(false); });
    return true;
}

void BattleAirConsoleWidget::RegisterListener() {
    Listen(EventID::AutoParachute_Enable_Changed, [this](bool enabled) { isAutoParaEnable = enabled; });
}

void BattleAirConsoleWidget::Rush(bool flag) {
    // Press and release both end here while the automatic parachute is on, so neither is sent as a
    // command.
    if (isAutoParaEnable) return EventManager::instance().BroadCast(EventID::AutoParachute_Show_Warn);
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendRush(*host, flag);
}

DESCRIBE(ParachuteBtn, UIComponent) {
    fields("increaseTime", &ParachuteBtn::increaseTime);
    fields("decreaseTime", &ParachuteBtn::decreaseTime);
    fields("increaseInterval", &ParachuteBtn::increaseInterval);
    fields("decreaseInterval", &ParachuteBtn::decreaseInterval);
    fields("increaseScale", &ParachuteBtn::increaseScale);
    fields("decreaseScale", &ParachuteBtn::decreaseScale);
    fields("isConst", &ParachuteBtn::isConst);
}

bool ParachuteBtn::Init() {
    icon = Widget(EWidget::iconObj);
    OnClick(EWidget::Btn, [this] {
        if (isAutoParaEnable)
            EventManager::instance().BroadCast(EventID::AutoParachute_Show_Warn);
        else
            InputHandler::instance().Parachute();
    });
    return true;
}

void ParachuteBtn::RegisterListener() {
    Listen(EventID::AutoParachute_Enable_Changed, [this](bool enabled) { isAutoParaEnable = enabled; });
}

void ParachuteBtn::OnFrame() {
    if (!icon) return;
    // The order is also that of the cycle: wait, decrease, wait, increase. It must agree with
    // EState, whose value serves as the index.
    const std::array durations{decreaseInterval, decreaseTime, increaseInterval, increaseTime}; // by EState
    const auto state = static_cast<size_t>(curState);
    curTime -= Time::Delta();
    if (curState == EState::Increasing || curState == EState::Decreasing) {
        // curTime runs down, so with 0.5 left of 2 the share done is 0.75. A duration of 0 counts
        // as finished and avoids the division, and the clamp holds a frame that overruns at 1.
        float done = durations.at(state) > 0 ? Clamp01(1 - curTime / durations.at(state)) : 1;
        // A quarter of a sine wave starts fast and ends gently: 0.5 becomes about 0.71. With
        // isConst the pace stays even.
        if (!isConst) done = std::sin(done * std::numbers::pi_v<float> / 2);
        // Decreasing goes the same way backwards: 0.75 done leaves it a quarter of the way from
        // decreaseScale to increaseScale.
        icon->SetLocalScale(glm::mix(decreaseScale, increaseScale, curState == EState::Increasing ? done : 1 - done));
    }
    // At most one state is passed in a frame, and time overrun is not carried into the next. The
    // remainder below leads from the last state back to the first.
    if (curTime >= 0) return;
    const size_t next = (state + 1) % durations.size();
    curState = static_cast<EState>(next);
    curTime = durations.at(next);
}

DESCRIBE(ParachuteSpeedBar, UIComponent) {}

bool ParachuteSpeedBar::Init() {
    cursor = Widget<Rectangle>(EWidget::Cursor);
    speedText = Widget<Text>(EWidget::SpeedText);
    // Read once, so the cursor's travel relies on the bar keeping this height.
    barLength = Widget<Rectangle>(EWidget::Bar)->Height();
    parachutingHeight = static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->ParachutingHeight());
    return true;
}

void ParachuteSpeedBar::OnFrame() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!cursor || !host) return;
    const Vec3 place = JovUtility::GetPlayerPos(host);
    const uint32_t ground = LayerMaskCache::GetLayerMask(ELayerMaskType::ObjectHit);
    // Without ground below, the cursor stays where it was, but the speed is still shown.
    if (const auto hit = Physics::CastRay(place, {0, -1, 0}, Physics::Endless, ground)) {
        const float whole = parachutingHeight - hit->point.y;
        // Measured from the ground below, not from zero: with a parachuting height of 300, ground
        // at 100 and the player at 200, the share is 100 / 200, half the bar. Ground at or above
        // the parachuting height gives 0 and no division.
        const float share = whole > 0 ? Clamp01((place.y - hit->point.y) / whole) : 0;
        cursor->SetAnchoredPosition({cursor->AnchoredPosition().x, barLength * share});
    }
    constexpr float kilometresAnHour = 3.6f;
    // Only the vertical part counts, without its sign, so falling at 10 metres a second shows 36.
    const float speed = std::abs(host->entityActivity().currentVelocity().y) * kilometresAnHour;
    speedText->SetString(NumericStringManager::GetNumber(ToInteger<int32_t>(speed)));
}

} // namespace varno
