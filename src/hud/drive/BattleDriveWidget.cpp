/*
 * Turns four held buttons into the inputs of a vehicle and shows its speed, health and fuel. The
 * buttons only set the targets in hands; each frame OnFrame refreshes the display and, if the
 * host's seat steers, has Drive move the pedals towards those targets and hand them to the
 * vehicle. The fuel display comes first, because its result decides whether the throttle works. A
 * change in the host's vehicle state or the hiding of the widget empties hands, so no button stays
 * held.
 */
#include "hud/drive/BattleDriveWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/VehicleController.h"
#include "core/text/NumericStringManager.h"
#include "core/values/BattleTuning.h"
#include "core/values/Fraction.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/WrongNotice.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "ui/touch/UIEventListener.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattleDriveWidget, UIComponent) {}

namespace {

// A button is all or nothing, a foot on a pedal is not. To the other side it starts from the middle.
void DoValue(float target, float time, float& value) {
    // From the middle to the end takes a third of a second: a frame of 0.02 s moves the value by
    // 0.06. With -0.5 and a target of 1 the product is negative, so the value jumps to 0 and
    // climbs from the next frame on. A target of 0 never jumps, it lets the value glide back.
    constexpr float perSecond = 3;
    value = value * target < 0 ? 0 : MoveTowards(value, target, perSecond * time);
}

} // namespace

bool BattleDriveWidget::Init() {
    HoldWith(EWidget::UpBtn, hands.throttle, 1);
    HoldWith(EWidget::DownBtn, hands.throttle, -1);
    HoldWith(EWidget::LeftBtn, hands.steer, -1);
    HoldWith(EWidget::RightBtn, hands.steer, 1);
    OnClick(EWidget::GetOffBtn, [] { GetOff(); });
    OnClick(EWidget::ChangeBtn, &BattleDriveWidget::ChangeSeat);
    changeBtn = Widget(EWidget::ChangeBtn);
    oilBar = Widget<Image>(EWidget::OilBar);
    hpBar = Widget<Image>(EWidget::HpBar);
    oilBg = Widget<Image>(EWidget::OilBg);
    oilIcon = Widget<Image>(EWidget::OilIcon);
    speedText = Widget<Text>(EWidget::SpeedText);
    return true;
}

void BattleDriveWidget::HoldWith(EWidget button, Axis& axis, float side) {
    UIEventListener& listener = UIEventListener::OfButton(*Widget(button));
    // The handlers keep a reference to an axis inside hands. Emptying hands assigns to it in
    // place, so the reference stays good.
    listener.SetEvent(UIEventType::PointerDown, this, [&axis, side](UIEvent*) { axis.Hold(side, true); });
    listener.SetEvent(UIEventType::PointerUp, this, [&axis, side](UIEvent*) { axis.Hold(side, false); });
}

// Of two buttons the later one counts, so that the brake works while the throttle is still held.
void BattleDriveWidget::Axis::Hold(float side, bool isDown) {
    (side > 0 ? more : less) = isDown;
    // With the throttle held at 1, pressing the brake gives -1; letting the brake go finds the
    // throttle still down and returns to 1. Only with both up is the target 0.
    target = isDown ? side : more ? 1 : less ? -1 : 0;
}

void BattleDriveWidget::RegisterListener() {
    Listen(EventID::Actor_VehicleState_Update, [this](int32_t uid, int32_t, bool, ESeatChange) {
        // A button still held from the last seat must not drive the next one.
        if (uid == JovUtility::GetHostPlayerId()) hands = {};
    });
}

// ---- Every frame

void BattleDriveWidget::OnFrame() {
    const Ref<VehicleController> vehicle = JovUtility::GetHostVehicle();
    if (!vehicle || !speedText) return;
    // Changing seats makes sense only while at least one seat has nobody linked to it.
    changeBtn->SetActive(
        std::ranges::any_of(vehicle->LinkPoints(), [](const auto& seat) { return !seat->_linkEntity; }));
    constexpr float kilometresAnHour = 3.6f;
    speedText->SetString(NumericStringManager::GetNumber(ToInteger(std::abs(vehicle->speed()) * kilometresAnHour)));

    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(vehicle->MasterID());
    if (record) hpBar->SetFillAmount(Fraction(record->hp, record->max_hp + record->maxHpAdd));
    // Without a record there is no fuel either, and the vehicle gets no throttle.
    const bool hasFuel = record && UpdateGasImage(*record);
    if (JovUtility::GetHostActionPointer()->Steers()) Drive(*vehicle, hasFuel);
}

// Backwards is the brake for as long as it rolls forwards, and with neither it slows down by itself.
void BattleDriveWidget::Drive(VehicleController& vehicle, bool hasFuel) {
    for (Axis* axis : {&hands.throttle, &hands.steer}) DoValue(axis->target, Time::Delta(), axis->value);
    const bool coasts = hands.throttle.target == 0;
    // The brake for rolling out builds up while neither pedal button is held and fades otherwise.
    // It is sent only while coasting, so a press on the throttle is free of it at once.
    DoValue(coasts ? 1 : 0, Time::Delta(), hands.brake);

    const float pedal = hands.throttle.value;
    DriverInputs inputs{.steer = hands.steer.value, .brake = coasts ? hands.brake : 0};
    if (vehicle.speed() > 0.1f) {
        // Rolling at 5 with the pedal at -0.6 gives no throttle and a handbrake of 0.6. Once the
        // speed is down to 0.1 the other branch sends the same -0.6 as throttle, and the vehicle
        // backs up.
        inputs.throttle = Clamp01(pedal);
        inputs.handbrake = Clamp01(-pedal);
    } else if (std::abs(pedal) > 0.1f) {
        inputs.throttle = pedal;
    }
    // Steering and both brakes still work with an empty tank.
    if (!hasFuel) inputs.throttle = 0;
    vehicle.SetInputs(inputs);
    // Kept for OnHidden, which has to stop this vehicle when no more frames come.
    driven = &vehicle;
}

// Behind the backpack or the result nobody drives, and the vehicle would keep to what it was last told.
void BattleDriveWidget::OnHidden() {
    hands = {};
    if (driven && driven->Steer()) driven->SetInputs({.brake = 1});
    driven = nullptr;
}

bool BattleDriveWidget::UpdateGasImage(const FightVehiclePM& record) {
    const float tank = StaticDataManager::instance().getVehicleInfo(record.rid)->Gasoline();
    // A vehicle with no tank counts as full, so its bar stays full and it may always drive.
    const float rate = tank > 0 ? static_cast<float>(record.gasAmount) / tank : 1;
    oilBar->SetFillAmount(rate);
    oilBar->SetColor(rate < WarnValue ? Color{1, 0, 0, 1} : Color{1, 184 / 255.0f, 0, 1});

    constexpr float secondsToRed = 1.5f;
    // Empty, the icon and its background swing from white to red and back in three seconds:
    // paleness is 1 at 0 s, 0 at 1.5 s and 1 again at 3 s. With fuel it stays 1, which leaves them
    // white.
    const float paleness = rate < 0.001f ? std::abs(Repeat(Time::Now() / secondsToRed, 2) - 1) : 1;
    for (const Ref<Image>& blinking : {oilBg, oilIcon}) {
        blinking->SetColor({1, paleness, paleness, blinking->Color().a});
    }
    return rate > 0;
}

// ---- Out of the seat

void BattleDriveWidget::GetOff() {
    const Ref<JovEntityWrapper> vehicle = JovUtility::GetHostVehicleEx(), host = JovUtility::GetHostEntityWrapper();
    if (!vehicle) return;
    // A titan's seat is not left while the titan's feet are below swimming height; any other exit
    // is up to the check of the action pointer.
    const bool wades = host->IsSeatTitan() && vehicle->footPosition().y < JovUtility::c_swim_height;
    if (wades || host->actionPointer->CheckActorControllerExit(host) != ActionID::Exit)
        return WrongNotice::UnableToAct();
    JovCommoncmd::SendUseVehicle(*host->master(), vehicle->MasterID(), fb::VehicleUseType::Leave);
}

void BattleDriveWidget::ChangeSeat() {
    const Ref<VehicleController> vehicle = JovUtility::GetHostVehicle();
    if (!vehicle || Time::Now() < nextChange) return;
    // A second press within 0.3 s is dropped: after one at 12.0 the next counts from 12.3.
    nextChange = Time::Now() + ChangeBtnCd;
    JovCommoncmd::SendUseVehicle(*JovUtility::GetHostEntityWrapper()->master(), vehicle->MasterID(),
                                 fb::VehicleUseType::ChangeSeat);
}

} // namespace varno
