/*
 * Ties broadcast events to the records they send. Most of it is tables: Init walks through them
 * and subscribes one handler for each row, so a plain report needs no more than a new row. The
 * table a row stands in settles how often it reports and on which link. Events that need a
 * position, a range check or the mode of the match are handled by methods or by handlers of their
 * own instead. Everything ends in SendClientLogInternal, either directly or through SendClientLog,
 * which first asks whether a fight is on.
 */
#include "game/telemetry/JovStatisticUtil.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "engine/base/Log.h"
#include "game/utility/FightMode.h"
#include "protocol/Messages.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// A row without a flag, which reports each time. The template arguments are what the event
// carries, so the handlers of the tutorial rows receive an int32_t step.
template<class... Args> struct RecordOf {
    Event<Args...> event;
    pb::ClientLogType record;
};

// Each row needs a flag of its own: of two rows that shared one, only the first to fire would
// report. As the flags are kept with the fight, a stored one stays quiet when the same fight is
// opened again. Rows for titan matches take flags from 64 up, here 66 and 67, since that is the
// word stored in that mode.
constexpr struct {
    Event<> event;
    pb::ClientLogType record;
    EFlag flag;
} onceAFight[] = {
    {EventID::EVT_GAIN_WEAPON, pb::FIRST_TIME_PICKUP_GUNS, EFlag::E_FLG_PICKED_WEAPON},
    {EventID::EVT_GAIN_AMMO, pb::FIRST_TIME_PICKUP_AMMO, EFlag::E_FLG_PICKED_AMMO},
    {EventID::EVT_RELOAD, pb::FIRST_TIME_RELOAD, EFlag::E_FLG_RELOAD},
    {EventID::EVT_GAIN_EQUIPS, pb::FIRST_TIME_PICKUP_EQUIPMENTS, EFlag::E_FLG_PICKED_EQUIPS},
    {EventID::EVT_GAIN_MEDIC, pb::FIRST_TIME_PICKUP_MEDIC, EFlag::E_FLG_PICKED_MEDICS},
    {EventID::EVT_GAIN_SCOPE, pb::FIRST_TIME_PICKUP_SCOPE, EFlag::E_FLG_PICKED_SCOPE},
    {EventID::EVT_GAIN_COMPONENT, pb::FIRST_TIME_PICKUP_COMPONENT, EFlag::E_FLG_PICKED_COMPONENT},
    {EventID::EVT_EQUIP_SCOPE, pb::FIRST_TIME_EQUIP_SCOPE, EFlag::E_FLG_EQUIPED_SCOPE},
    {EventID::EVT_SHOOT_WITH_SCOPE, pb::SHOOT_WITH_SCOPE, EFlag::E_FLG_SHOOT_WITH_SCOPE},
    {EventID::EVT_SHOOT_WITH_SCOPE_AND_HIT, pb::SHOOT_HIT_WITH_SCOPE, EFlag::E_FLG_SHOOT_WITH_SCOPE_HIT},
    {EventID::EVT_SHOOT, pb::SHOOT_RAW, EFlag::E_FLG_SHOOT},
    {EventID::EVT_SHOOT_HIT, pb::SHOOT_HIT, EFlag::E_FLG_SHOOT_HIT},
    {EventID::EVT_SPRINT, pb::SPRINT, EFlag::E_FLG_SPRINT},
    {EventID::EVT_SUCCESSFULLY_USE_MEDIC, pb::USE_MEDIC_SUCCESSFULLY, EFlag::E_FLG_SUCCESSFULLY_USE_MEDIC},
    {EventID::EVT_P1_START_SHRINKING, pb::SAFE_ZONE_1_START_SHRINKING, EFlag::E_FLG_P1_START_SHRINKING},
    {EventID::EVT_P2_START_SHRINKING, pb::SAFE_ZONE_2_START_SHRINKING, EFlag::E_FLG_P2_START_SHRINKING},
    {EventID::EVT_P3_START_SHRINKING, pb::SAFE_ZONE_3_START_SHRINKING, EFlag::E_FLG_P3_START_SHRINKING},
    {EventID::EVT_P1_END_SHRINKING, pb::SAFE_ZONE_1_END_SHRINKING, EFlag::E_FLG_P1_END_SHRINKING},
    {EventID::EVT_P2_END_SHRINKING, pb::SAFE_ZONE_2_END_SHRINKING, EFlag::E_FLG_P2_END_SHRINKING},
    {EventID::EVT_P3_END_SHRINKING, pb::SAFE_ZONE_3_END_SHRINKING, EFlag::E_FLG_P3_END_SHRINKING},
    {EventID::EVT_MARK_ON_MAP, pb::MARK_ON_MAP, EFlag::E_FLG_MARK_ON_MAP},
    {EventID::EVT_GAIN_GRENADE, pb::FIRST_TIME_PICKUP_GRENADE, EFlag::E_FLG_PICKED_GRENADE},
    {EventID::EVT_OPEN_BIG_MAP, pb::OPEN_BIG_MAP, EFlag::E_FLG_OPEN_BIG_MAP},
    {EventID::EVT_PARACHUTE_SWOOP, pb::PARACHUTE_SWOOP, EFlag::E_FLG_PARACHUTE_SWOOP},
    {EventID::EVT_EQUIP_COMPONENT, pb::FIRST_TIME_EQUIP_COMPONENT, EFlag::E_FLG_FIRST_TIME_EQUIP_COMPONENT},
    {EventID::EVT_AUTO_NAVI_RECOMMEND_SPOT, pb::AUTO_NAVI_RECOMMEND_SPOT, EFlag::E_FLG_AUTO_NAVI_RECOMMEND_SPOT},
    {EventID::EVT_AUTO_NAVI_CUSTOM_SPOT, pb::AUTO_NAVI_CUSTOM_SPOT, EFlag::E_FLG_AUTO_NAVI_CUSTOM_SPOT},
    {EventID::EVT_CANCEL_NAVI_RECOMMEND_SPOT, pb::AUTO_NAVI_RECOMMEND_CANCELED,
     EFlag::E_FLG_AUTO_NAVI_CANCEL_RECOMMEND_SPOT},
    {EventID::EVT_CANCEL_NAVI_CUSTOM_SPOT, pb::AUTO_NAVI_CUSTOM_CANCELED, EFlag::E_FLG_AUTO_NAVI_CANCEL_CUSTOM_SPOT},
    {EventID::EVT_PARACHUTE_LOCATION_SET, pb::PARACHUTE_LOCATION_SET, EFlag::E_FLG_PARACHUTE_LOCATION_SET},
    {EventID::EVT_CANCEL_AUTO_NAVI_AFTER_PARACHUTING, pb::CANCEL_AUTO_NAVI_AFTER_PARACHUTING,
     EFlag::E_FLG_CANCEL_AUTO_NAVI_AFTER_PARACHUTING},
    {EventID::EVT_TITAN_MODE_SHOOT_BY_HUMAN_FORM, pb::TITAN_SHOOT_BY_HUMAN_FORM, EFlag::E_FLG_HAS_HUMAN_FORM_SHOOT},
    {EventID::EVT_TITAN_MODE_SHOOT_BY_MACHINE_FORM, pb::TITAN_SHOOT_BY_MACHINE_FORM,
     EFlag::E_FLG_HAS_MACHINE_FORM_SHOOT},
};

// These go through SendClientLog, so they are dropped outside a fight and take the lobby's link
// while the fight's is down. Three medics used make three USE_MEDIC records, whereas the row for a
// successful use, in the table above, makes one.
constexpr RecordOf<> eachTimeInAFight[] = {
    {EventID::EVT_USE_MEDIC, pb::USE_MEDIC},
    {EventID::EVT_OPEN_SCOPE, pb::OPEN_SCOPE},
    {EventID::EVT_THROW_GRENADE, pb::THROW_GRENADE},
    {EventID::EVT_LOADING_RECONNECT_SUCCESS, pb::LOADING_RECONNECT_SUCCESS},
};

// These need no running fight and go over the lobby's link even during one. Panels, shops and
// friends belong here, as does the result of a fight, which must not depend on whether the timer
// has already stopped.
constexpr RecordOf<> eachTimeToTheLobby[] = {
    {EventID::EVT_RECONNECTED, pb::RECONNECT_SUCCESS},
    {EventID::EVT_FIGHT_RESULT, pb::FIGHT_RESULT},
    {EventID::EVT_START_LOADING_NEWBIE_GUIDE, pb::NEWBIE_START_LOADING},
    {EventID::EVT_END_LOADING_NEWBIE_GUIDE, pb::NEWBIE_END_LOADING},
    {EventID::EVT_OPEN_PICTURE_GUIDE, pb::OPEN_PICTURE_GUIDE},
    {EventID::EVT_OPEN_SETTING_PANEL, pb::OPEN_SETTING_PANEL},
    {EventID::EVT_OPEN_FRIEND_PANEL, pb::OPEN_FRIEND_PANEL},
    {EventID::EVT_OPEN_CAREER_PANEL, pb::OPEN_CAREER_PANEL},
    {EventID::EVT_ADD_FRINED_THROUGH_SEARCH, pb::ADD_FRIEND_THROUGH_SEARCH},
    {EventID::EVT_ADD_FRIEND_REQUEST, pb::ADD_FRIEND_REQUEST},
    {EventID::EVT_ADD_FRIEND_FROM_OTHERS_REQUEST, pb::ADD_FRIEND_FROM_OTHERS_REQUEST},
    {EventID::EVT_ADD_FRIEND_FROM_FIGHT_RESULT, pb::ADD_FRIEND_FROM_FIGHT_RESULT},
    {EventID::EVT_OPEN_MAIL, pb::OPEN_MAIL},
    {EventID::EVT_OPEN_MAIL_PANEL, pb::OPEN_MAIL_PANEL},
    {EventID::EVT_OPEN_HELP_PANEL_FROM_LOBBY, pb::OPEN_HELP_PANEL_FROM_LOBBY},
    {EventID::EVT_OPEN_ERROR_REPORT_PANEL, pb::OPEN_ERROR_REPORT_PANEL},
    {EventID::EVT_PAY_FROM_LOBBY, pb::PAY_FROM_LOBBY},
    {EventID::EVT_PAY_FROM_NOTIFICATION_OF_INSUFFIENT_FUND, pb::PAY_FROM_NOTIFICATION_OF_INSUFFIENT_FUND},
    {EventID::EVT_CONFIRM_ENTER_GUIDE, pb::CONFIRM_ENTER_GUIDE},
    {EventID::EVT_CANCEL_ENTER_GUIDE, pb::CANCEL_ENTER_GUIDE},
    {EventID::EVT_CONFIRM_CANCEL_ENTER_GUIDE, pb::CONFIRM_CANCEL_ENTER_GUIDE},
    {EventID::EVT_BIND_SDK_ACCOUNT, pb::BIND_SDK_ACCOUNT},
    {EventID::EVT_INVITE_FRIEND_TEAMING, pb::INVITE_FRIEND_TEAMING},
    {EventID::EVT_RECEIVE_FRIEND_TEAMING_INVITATION, pb::RECEIVE_FRIEND_TEAMING_REQUEST},
    {EventID::EVT_ACCEPT_FRIEND_TEAMING_INVITATION, pb::CLIENT_ACCEPT_FRIEND_TEAMING},
    {EventID::EVT_OPEN_CHEST_SHOP, pb::OPEN_CHEST_SHOP},
    {EventID::EVT_BUY_NORMAL_CHEST, pb::BUY_NORMAL_CHEST},
    {EventID::EVT_BUY_ADVANCED_CHEST, pb::BUY_ADVANCED_CHEST},
    {EventID::EVT_BUY_HAT_SHARD, pb::BUY_HAT_SHARD},
    {EventID::EVT_BUY_BAG_SHARD, pb::BUY_BAG_SHARD},
    {EventID::EVT_OPEN_REFINE_HAT_UI, pb::OPEN_REFINE_HAT_UI},
    {EventID::EVT_REFINE_HAT, pb::REFINE_HAT},
    {EventID::EVT_OPEN_REFINE_BAG_UI, pb::OPEN_REFINE_BAG_UI},
    {EventID::EVT_REFINE_BAG, pb::REFINE_BAG},
    {EventID::EVT_OPEN_HAT_SHOP, pb::OPEN_HAT_SHOP},
    {EventID::EVT_OPEN_BAG_SHOP, pb::OPEN_BAG_SHOP},
    {EventID::EVT_CONFIRM_ENTER_TITAN_GUIDE, pb::CONFIRM_ENTER_TITAN_GUIDE},
    {EventID::EVT_CANCEL_ENTER_TITAN_GUIDE, pb::CANCEL_ENTER_TITAN_GUIDE},
    {EventID::EVT_START_LOADING_TITAN_NEWBIE_GUIDE, pb::TITAN_NEWBIE_START_LOADING},
    {EventID::EVT_END_LOADING_TITAN_NEWBIE_GUIDE, pb::TITAN_NEWBIE_END_LOADING},
    {EventID::EVT_CLICK_EXTRA_BONUS, pb::TITAN_CLICK_ON_EXTRA_BOUNS_AT_FIGHT_RESULT},
    {EventID::EVT_CLICK_TRAIL_BY_ADV, pb::TITAN_CLICK_TRAIL},
};

// The step is added to the record.
constexpr RecordOf<int32_t> tutorialSteps[] = {
    {EventID::EVT_TUTORIAL_STEP, pb::TUTORIAL_START},
    {EventID::EVT_TUTORIAL_EXIT_STEP, pb::TUTORIAL_EXIT},
    {EventID::EVT_TITAN_TUTORIAL_STEP, pb::TITAN_TUTORIAL_START},
    {EventID::EVT_TITAN_TUTORIAL_EXIT_STEP, pb::TITAN_TUTORIAL_EXIT},
};

// A switch has two records, and the value it has when the event arrives picks between them.
constexpr struct {
    ESettingType setting;
    pb::TFX_LogType on, off;
} reportedSettings[] = {
    {ESettingType::IsAutoShoot, pb::TFX_CLICK_AUTO_SHOOT_OPEN, pb::TFX_CLICK_AUTO_SHOOT_CLOSE},
    {ESettingType::IsLockMode, pb::TFX_CLICK_AUTO_AIM_OPEN, pb::TFX_CLICK_AUTO_AIM_CLOSE},
};

} // namespace

void JovStatisticUtil::Init() {
    // The row is taken by reference here and in the loops below, because the handler keeps that
    // reference long after Init has returned. The tables live as long as the program; a copy made
    // by the loop would be gone after its turn.
    for (const auto& row : onceAFight) {
        subscriptions.Listen(row.event, this, [this, &row] {
            // Outside a fight this sets the flag although SendClientLog then sends nothing. The
            // mark does not carry over, since BeginFight loads the flags anew.
            if (IsFirstTime(row.flag)) SendClientLog(row.record);
        });
    }
    for (const auto& row : eachTimeInAFight) {
        subscriptions.Listen(row.event, this, [this, &row] { SendClientLog(row.record); });
    }
    for (const auto& row : eachTimeToTheLobby) {
        subscriptions.Listen(row.event, this, [this, &row] { SendClientLogInternal(row.record, true); });
    }
    for (const auto& row : tutorialSteps) {
        // The records of a tutorial have to follow each other in the order of its steps: step 3 of
        // EVT_TUTORIAL_STEP sends TUTORIAL_START + 3.
        subscriptions.Listen(row.event, this,
                             [this, &row](int32_t step) { SendClientLogInternal(row.record + step, true); });
    }
    for (const auto& row : reportedSettings) {
        subscriptions.Listen(row.setting, this, [this, &row] {
            SendClientLogInternal(SettingManager::instance().GetBool(row.setting) ? row.on : row.off, true);
        });
    }
    // The lobby's clicks have the same order as events and as records.
    Event<> click = EventID::TFX_CLICK_RECHARGE_SHOP_UI;
    // Event and record move on together, so the third event sends the third record, and the last
    // record is included. A click added to one enumeration needs the same place in the other, or
    // all those behind it report the wrong thing. The record is captured by value, as the loop
    // goes on changing it.
    for (int32_t record = pb::TFX_CLICK_RECHARGE_SHOP_UI; record <= pb::TFX_CLICK_RECOMMAND_LEVELUP; ++record) {
        subscriptions.Listen(click, this, [this, record] { SendClientLogInternal(record, true); });
        ++click.number;
    }
    subscriptions.Listen(EventID::EVT_PARACHUTE, this, &JovStatisticUtil::OnParachute);
    subscriptions.Listen(EventID::EVT_PARACHUTE_LANDED, this, &JovStatisticUtil::OnParachuteLanded);
    subscriptions.Listen(EventID::EVT_LOADING_STEP, this, &JovStatisticUtil::OnLoadingStep);
    ListenToTitanMatches();
}

// Subscribed in every mode. The handlers ask for the mode when the event arrives, because Init
// runs before it is known what the next match will be.
void JovStatisticUtil::ListenToTitanMatches() {
    subscriptions.Listen(EventID::EVT_MOVEMENT_FROM_JOYSTICK, this, &JovStatisticUtil::OnMovementFromJoystick);
    subscriptions.Listen(EventID::EVT_GET_TITAN_RESULT, this, [this] {
        if (JovUtility::IsTitanMode()) SendClientLogInternal(pb::TITAN_GET_FIGHT_RESULT, true);
    });
    subscriptions.Listen(EventID::EVT_CLICK_SUMMON_TITAN, this, [this](bool isFull) {
        const auto record = isFull ? pb::TITAN_SUMMON_WHILE_ENERGY_IS_FULL : pb::TITAN_SUMMON_WHILE_ENERGY_IS_NOT_FULL;
        // Sent on the fight's link without the checks of SendClientLog: it neither waits for the
        // timer nor turns to the lobby when that link is down.
        if (JovUtility::IsTitanMode()) SendClientLogInternal(record, false);
    });
}

void JovStatisticUtil::OnLoadingStep(int32_t step) {
    // The range comes from the records themselves: step 0 stands for STEP1, and the highest step
    // let through lands on STEP10. Anything outside would be sent as some unrelated record. The
    // titan records rely on the same range, so both rows must be equally long.
    if (step < 0 || step > pb::LOADING_END_STEP10 - pb::LOADING_END_STEP1) return;
    const bool titans = JovUtility::IsTitanMode();
    Log::Info("Loading Step {}LoadingEndStep{}", titans ? "Titan" : "", step + 1);
    // Loading may report before the fight's timer has started, so this does not go through
    // SendClientLog, which would drop it.
    SendClientLogInternal((titans ? pb::TITAN_LOADING_END_STEP1 : pb::LOADING_END_STEP1) + step, false);
}

// Takes the place of CheckMovement, which Update leaves out in titan matches. One call can send
// both records: if the first movement seen comes with timesReborn at 1, neither flag is set yet.
void JovStatisticUtil::OnMovementFromJoystick(int32_t timesReborn) {
    if (!JovUtility::IsTitanMode()) return;
    if (IsFirstTime(EFlag::E_FLG_TITAN_HAS_MOVEMENT)) {
        SendClientLogInternal(pb::TITAN_FIRST_TIME_MOVEMENT_BEHAVIOR, false);
    }
    // The count is tested first, so that moving before the first rebirth does not use up the flag.
    if (timesReborn > 0 && IsFirstTime(EFlag::E_FLG_HAS_MOVEMENT_AFTER_REBORN)) {
        SendClientLogInternal(pb::TITAN_MOVENET_BEHAVIOR_AFTER_REBORN, false);
    }
}

} // namespace varno
