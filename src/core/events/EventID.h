#pragma once

// The ids of the game-wide event bus that carry plain values or nothing. Those that carry records stand with these, in
// battle/BattleEvents.h, hud/HudEvents.h and lobby/LobbyEvents.h. No number is given twice.

#include "core/Engine.h"
#include "core/events/Event.h"
#include "core/events/StatisticsEvents.h"
#include "engine/math/Math.h"

#include <string>
#include <vector>

namespace engine {
class GameObject;
}

namespace io::quillharbor::varno_protocol {
enum class DoorStatus : int8_t;
namespace pb {
enum ChatType : int;
enum FightMode : int;
} // namespace pb
} // namespace io::quillharbor::varno_protocol

namespace varno {

namespace fb = io::quillharbor::varno_protocol;
namespace pb = io::quillharbor::varno_protocol::pb;

enum class BubbleType : int32_t;
enum class CashTopType : int32_t;
enum class EAnimEventID : int32_t;
enum class EAutoParaState : int32_t;
enum class EBattleSceneMsgType : int32_t;
enum class ECursorLook : int32_t;
enum class EEquipedType : int32_t;
enum class EGameStage : int32_t;
enum class EGuidePictures : int32_t;
enum class EHideFlagType : int32_t;
enum class EJoystickType : int32_t;
enum class EProgressBarType : int32_t;
enum class ESeatChange : int32_t;
enum class EShopItemType : int32_t;
enum class ESignalMarkType : int32_t;
enum class ETitanSceneMsgType : int32_t;
enum class EWaferComposeWarnType : int32_t;
enum class EWaferType : int32_t;
enum EEntityMotionState : int32_t;
enum EPlayerState : int32_t;

namespace EventID {

// ---- Start, loading and the stages of the game
BUS_EVENT(1, GameInitialized);
BUS_EVENT(4, LoadProgressUpdate, float); // from 0 to 1
BUS_EVENT(5, LoadFinished);
BUS_EVENT(6, Battle_Start);
BUS_EVENT(15, Enter_Lobby);
BUS_EVENT(16, Exit_Lobby);
BUS_EVENT(17, Enter_Battle);
BUS_EVENT(18, Exit_Battle);
BUS_EVENT(19, DailyTime_Updated);
BUS_EVENT(20, Battle_PreUnload);
BUS_EVENT(128, Continue_LobbyScene);
BUS_EVENT(369, ReconnectDialog_WillOpen);
BUS_EVENT(370, ReconnectDialog_Canceled);
BUS_EVENT(405, Lobby_Reconnected);
BUS_EVENT(406, Battle_Reconnected);
BUS_EVENT(407, GameStage_Changed, EGameStage);
BUS_EVENT(408, OnReconnection_Request);

// ---- The camera
BUS_EVENT(8, Camera_Update_End);
BUS_EVENT(9, Camera_Send_Rotate, Vec3); // view direction
BUS_EVENT(10, Camera_ControlState_Changed, bool);
BUS_EVENT(11, Request_Camera_Update, Ref<GameObject>); // camera attach root

// ---- Joysticks
BUS_EVENT(22, Joystick_Force_Cancel);
BUS_EVENT(23, Joystick_Enable, EJoystickType, bool);

// ---- The controls of a battle
BUS_EVENT(50, Battle_CancelBtn_Clicked);
BUS_EVENT(51, Battle_ExtraShootBtn_Down);
BUS_EVENT(52, Battle_ExtraShootBtn_Up);
BUS_EVENT(53, ColliderList_ForceRefresh);
BUS_EVENT(55, Battle_Abort_AutoRun, bool);
BUS_EVENT(56, Battle_Start_AutoRun);
BUS_EVENT(57, Battle_Stop_AutoRun);
BUS_EVENT(152, Battle_RunToggle_Update, bool);
BUS_EVENT(153, Battle_Widget_HideFlag, EHideFlagType, bool);
BUS_EVENT(170, Battle_ReloadBtn_Start, float); // seconds
BUS_EVENT(171, Battle_ReloadBtn_Stop);
BUS_EVENT(172, Battle_Crosshair_AutoShoot_Inc, float); // speed
BUS_EVENT(173, Battle_Crosshair_AutoShoot_Dec, float); // speed (negative)
BUS_EVENT(174, Battle_Crosshair_AutoShoot_Reset);

// ---- Players, titans and vehicles
BUS_EVENT(58, Battle_SetHostPlayer, int32_t); // uid of the camera's target, which may be a titan
BUS_EVENT(60, Battle_FakeRemainUpdate);
BUS_EVENT(64, Actor_Initialized, int32_t);                       // uid
BUS_EVENT(65, Actor_CurWeapon_Pick, int32_t);                    // owner uid
BUS_EVENT(66, Actor_CurWeapon_Changed, int32_t);                 // owner uid
BUS_EVENT(67, Actor_OtherWeapon_Pick, int32_t);                  // owner uid
BUS_EVENT(68, Actor_AnimEvent_Notified, int32_t, EAnimEventID);  // uid
BUS_EVENT(69, Actor_Attack, int32_t);                            // uid
BUS_EVENT(70, Actor_Dead, int32_t);                              // uid
BUS_EVENT(71, Actor_Reborn, int32_t);                            // uid
BUS_EVENT(72, Actor_CastSkill, int32_t, int32_t);                // caster uid (player or titan), skill id
BUS_EVENT(73, Actor_PlayerState_Changed, int32_t, EPlayerState); // uid
// uid, one of the three aims, value
BUS_EVENT(74, Actor_MotionState_Changed, int32_t, EEntityMotionState, bool);
BUS_EVENT(75, Actor_TotalMotionState_Changed, int32_t);               // uid
BUS_EVENT(76, Actor_Titan_DriveState_Update, int32_t, int32_t, bool); // player uid, titan uid, active
BUS_EVENT(77, Actor_Bearing_Update, int32_t, Vec3, Vec3);             // uid, position, Euler angles
BUS_EVENT(78, Actor_Score_Update, int32_t, int32_t);                  // uid, score
BUS_EVENT(79, Actor_Hp_Update, int32_t, int32_t);                     // uid, hp
BUS_EVENT(80, Actor_MaxHp_Update, int32_t, int32_t);                  // uid, maximum
BUS_EVENT(81, Actor_Ep_Update, int32_t, int32_t);                     // host uid, energy
// player uid, vehicle uid, is a titan
BUS_EVENT(82, Actor_VehicleState_Update, int32_t, int32_t, bool, ESeatChange);
BUS_EVENT(84, Vehicle_Hp_Update, int32_t, int32_t);        // vehicle uid, hp
BUS_EVENT(85, Vehicle_MaxHp_Update, int32_t, int32_t);     // vehicle uid, maximum
BUS_EVENT(86, Vehicle_Shield_Update, int32_t, int32_t);    // vehicle uid, shield
BUS_EVENT(87, Vehicle_MaxShield_Update, int32_t, int32_t); // vehicle uid, maximum
BUS_EVENT(88, Titan_Weapon_Update, int32_t);               // titan uid
BUS_EVENT(89, Team_Score_Changed, int32_t, int32_t);       // team index, score
BUS_EVENT(287, Player_Substitute);

// ---- The player at this phone
BUS_EVENT(61, AutoParachute_State_Changed, EAutoParaState);
BUS_EVENT(62, AutoParachute_Enable_Changed, bool);
BUS_EVENT(63, AutoParachute_Show_Warn);
BUS_EVENT(99, BattleProgressBar_StartProgress, EProgressBarType, int32_t, float); // item rid or target uid, seconds
BUS_EVENT(100, BattleProgressBar_StopProgress);
// hp added, part of the maximum added, ceiling
BUS_EVENT(101, BattleMainPanel_SupplyUse_Forecast, int32_t, float, float);
BUS_EVENT(102, HostActor_Weapon_Update);
BUS_EVENT(103, HostActor_WeaponComponent_Update);
BUS_EVENT(104, HostActor_HandleDoor, int32_t);  // index
BUS_EVENT(105, HostActor_HandleAid, int32_t);   // index
BUS_EVENT(106, HostActor_HandleDrive, int32_t); // index
BUS_EVENT(107, HostActor_HandleGetOn, int32_t); // index
BUS_EVENT(109, HostActor_Parachute_End);
BUS_EVENT(110, HostActor_Shoot);
BUS_EVENT(111, HostActor_TitanPrepareTime, float); // seconds
BUS_EVENT(113, HostActor_GrenedePath_Hide);
BUS_EVENT(114, HostActor_EffectedBy_FlashGrenade, float); // seconds
BUS_EVENT(115, HintPath_HitEnemy);
BUS_EVENT(403, Enter_AreaTrigger);
BUS_EVENT(404, Leave_AreaTrigger, int32_t); // trigger id

// ---- Weapons and locking on
BUS_EVENT(90, Weapon_Reload, int32_t, int32_t); // owner uid, weapon uid
BUS_EVENT(91, Weapon_Shoot, int32_t, int32_t);  // owner uid, weapon uid
BUS_EVENT(92, Weapon_Init);
BUS_EVENT(93, Weapon_Active, int32_t, int32_t); // owner uid or 0, weapon uid
BUS_EVENT(94, Weapon_Ready, int32_t, int32_t);  // owner uid or 0, weapon uid
BUS_EVENT(167, BattleWeapon_OnGrenadeChanged);
BUS_EVENT(414, BattleLockPanel_Show_Lock, std::vector<int32_t>*); // the enemies in the lock area
BUS_EVENT(415, BattleLockPanel_Lock_Player, int32_t);             // target uid
BUS_EVENT(418, BattleLockPanel_Shoot);
BUS_EVENT(419, BattleLockPanel_Reset_Lock);
BUS_EVENT(421, BattleLockPanel_Freeze);

// ---- Requests that have gone out in a battle
BUS_EVENT(118, Send_Toggle_Door, int32_t, fb::DoorStatus);        // door uid
BUS_EVENT(119, Send_Exchange_Grenade, int32_t);                   // rid of the grenade held until now
BUS_EVENT(120, Send_Pick_Item, int32_t);                          // item uid
BUS_EVENT(121, Send_Pick_Parcel_Item, int32_t, int32_t, int32_t); // parcel uid, item uid, item rid

// ---- The zone and the strongholds
BUS_EVENT(122, AreaCircle_Poison_Init);
BUS_EVENT(124, AreaCircle_Poison_StartFlagUpdate, bool, float); // shrinking, seconds
BUS_EVENT(126, AreaCircle_RequestUpdate);
// stronghold uid, team index, progress
BUS_EVENT(424, StrongholdState_Changed, int32_t, int32_t, float);
// stronghold uid, status (the owning team)
BUS_EVENT(425, StrongholdOccupationState_Changed, int32_t, int32_t);
BUS_EVENT(426, StrongholdTeamScore_Changed, int32_t, int32_t); // team index, score

// ---- The backpack
BUS_EVENT(129, PackPanel_Opened);
BUS_EVENT(130, PackPanel_Closed);
BUS_EVENT(131, Pack_CurWeightChanged, float); // current load
BUS_EVENT(132, Pack_MaxWeightChanged, float); // maximum load
BUS_EVENT(133, Pack_Weight_RequestUpdate);
BUS_EVENT(135, PackPanel_Item_SelectClear);
BUS_EVENT(140, QuickGrenade_Selected);

// ---- Notices
BUS_EVENT(143, LobbyStrNotify, std::string);
BUS_EVENT(144, LobbyIdNotify, int32_t); // text id
BUS_EVENT(145, BattleSceneNotify, EBattleSceneMsgType);
BUS_EVENT(146, BattleWrongNotify, int32_t);                          // a value of ErrorMapping
BUS_EVENT(147, BattleWrongTextNotify, int32_t);                      // text id
BUS_EVENT(148, BattleTeamNotify, ESignalMarkType, int32_t, int32_t); // player uid, extra
BUS_EVENT(149, BattleTitanSceneNotify, ETitanSceneMsgType);
BUS_EVENT(151, BattlePickNotify_Notify_Stronghold);
BUS_EVENT(371, MsgBox_Btn_Clicked, int32_t);                       // button index
BUS_EVENT(372, MsgBox_MessgeListener_ConfirmBtn_Clicked, int32_t); // rid of the error row
BUS_EVENT(373, MsgBox_MessageListener_Opened, int32_t);            // rid of the error row

// ---- The map
BUS_EVENT(156, BattleMap_AirDrop_Draw, int32_t, Vec2, bool);        // uid, land fraction, is a titan
BUS_EVENT(157, BattleMap_AirDrop_Erase, int32_t);                   // uid
BUS_EVENT(158, BattleMap_CursorType_Changed, int32_t, ECursorLook); // player uid
// player uid, land fraction (negative: withdrawn)
BUS_EVENT(160, BattleMap_ClickableSignal_Draw, int32_t, Vec2);
BUS_EVENT(161, BattleMap_ClickableSignal_TryClick);
// player uid, land fraction, item rid
BUS_EVENT(162, BattleMap_ItemSignal_Draw, int32_t, Vec2, int32_t);
BUS_EVENT(163, BattleMap_WarnSignal_Draw, int32_t, Vec2, int32_t); // player uid, land fraction, angle
BUS_EVENT(164, BattleMap_SafeSignal_Draw, Vec2);                   // land fraction of the safe centre

// ---- Sounds that the map shows
BUS_EVENT(409, BattleSoundSource_Foot, int32_t, float, float);      // uid, greatest distance, volume
BUS_EVENT(410, BattleSoundSource_TitanFoot, int32_t, float, float); // uid, greatest distance, volume
BUS_EVENT(411, BattleSoundSource_Shot, int32_t, float, float);      // uid, greatest distance, volume
BUS_EVENT(412, BattleSoundSource_Car, int32_t, float, float);       // vehicle uid, greatest distance, volume
// thrower uid, position, greatest distance, volume
BUS_EVENT(413, BattleSoundSource_Grenade, int32_t, Vec3, float, float);

// ---- Panels over a battle
BUS_EVENT(165, BattleInfoPanel_Opened);
BUS_EVENT(166, BattleInfoPanel_Closed);
BUS_EVENT(169, BattleTaskWaferDesc_Hide);
BUS_EVENT(260, BattleSupportPanel_Opened);

// ---- The end of a match
BUS_EVENT(12, Settlement_Ready);
BUS_EVENT(13, Settlement_Quit);
BUS_EVENT(14, Watch_Next_Teammate);
BUS_EVENT(228, SettlementPanel_Opened);
BUS_EVENT(229, SettlementPanel_Closed);
BUS_EVENT(230, SettlementPanel_AddFrinedMode);
BUS_EVENT(231, SettlementPanel_ComplainMode);
BUS_EVENT(232, SettlementPanel_ComplainPanel_RequestOpen, int32_t); // player uid
BUS_EVENT(233, SettlementPanel_Complain_Successfully, int32_t);     // player uid
BUS_EVENT(234, SettlementPanel_AddFriend_Successfully, int32_t);    // player uid

// ---- Settings
BUS_EVENT(220, SettingPanel_Opened);
BUS_EVENT(221, SettingPanel_Closed);
BUS_EVENT(223, BattleUISetPanel_ScaleSlider_ValueChanged, float);
BUS_EVENT(227, BattleUISetPanel_ApplyChange);
BUS_EVENT(290, TFFunctionOpen);
BUS_EVENT(291, TfFuncSelect, int32_t); // page
BUS_EVENT(292, TfCountryOpen);
BUS_EVENT(293, TFPersonOpen);

// ---- Login and the new player
BUS_EVENT(243, CreateCharaPanel_Closed);
BUS_EVENT(284, CountryFlagOpen);
BUS_EVENT(288, LanguageChooseOpen);
BUS_EVENT(387, ServerPanelOpen);

// ---- The lobby and finding a match
BUS_EVENT(244, LobbyPanel_StartMatch, pb::FightMode);
BUS_EVENT(245, LobbyPanel_StopMatch);
BUS_EVENT(246, GetItemDialog_Closed);
BUS_EVENT(281, FirstGainWeaponDialogEnd);
BUS_EVENT(294, ModeChooseOpen);
BUS_EVENT(326, CanStartMatch);
BUS_EVENT(343, LobbyTopPanel_MaskOpen);
BUS_EVENT(344, LobbyTopPanel_MaskClose);
BUS_EVENT(345, LobbyTopHeadShot, bool); // the root panel is in front
BUS_EVENT(346, Rematch_Request, pb::FightMode);
BUS_EVENT(347, PanelStateChange);
BUS_EVENT(379, ReallyMatchStart, pb::FightMode);
BUS_EVENT(388, LevelChangePanelClose);
BUS_EVENT(389, LevelChangePanelOpen);
BUS_EVENT(390, LevelPanelInit);
BUS_EVENT(391, LevelPanelUnLocked);

// ---- Signing in, quests and events
BUS_EVENT(248, EventPanel_Closed);
BUS_EVENT(249, GacyaPanel_ShowEvent, int32_t);          // activity rid
BUS_EVENT(251, GacyaPanel_RollCell_Highlight, int32_t); // cell index
BUS_EVENT(253, GacyaPanel_RollCell_Clicked, int32_t);   // cell index
BUS_EVENT(256, GacyaPanel_RollWidget_ReturnBtn_Clicked);
BUS_EVENT(258, SignPanel_Sign);
BUS_EVENT(282, ChallengePanelOpen);
BUS_EVENT(283, ChallengeDaysUpdate);
BUS_EVENT(428, TF_Task_UPGRADE_CLICK);
BUS_EVENT(429, Watch_Adv_In_Task);

// ---- Guides and tutorials
BUS_EVENT(261, GuidePanel_Opened, EGuidePictures);
BUS_EVENT(262, GuidePanel_Closed);
BUS_EVENT(263, GuideRequestPanel_Closed);
BUS_EVENT(303, GuideReset);
BUS_EVENT(304, GuideToNext);
BUS_EVENT(305, GuideByTextBox, int32_t, int32_t, bool); // text id, position, closes on a touch
BUS_EVENT(306, GuideByPanel, int32_t);                  // page
BUS_EVENT(307, GuideByArea, int32_t);                   // bit mask
BUS_EVENT(308, GuideByArrow, int32_t);                  // arrow index
BUS_EVENT(309, GuideByCircle, int32_t);                 // circle index
BUS_EVENT(310, GuideByMask, int32_t);                   // bit mask
BUS_EVENT(313, GuideReturn);
BUS_EVENT(348, GuideBefore);
BUS_EVENT(422, Skip_TitanToturial);
BUS_EVENT(423, Enter_TitanToturial);

// ---- Mail
BUS_EVENT(276, MailBox_Opened);

// ---- Friends and the team
BUS_EVENT(314, FriendPanelOpen);
BUS_EVENT(317, FriendPanelClose);
BUS_EVENT(318, QueryAFriend);
BUS_EVENT(321, OpenInvititePanel);
BUS_EVENT(323, GetTeamInvitate);
BUS_EVENT(324, OpenLeaveTeamPane);
BUS_EVENT(325, CloseLeaveTeamPane);

// ---- Chat
BUS_EVENT(349, OpenChatPanel, BubbleType);
BUS_EVENT(350, SendTeamBubble, std::string);
BUS_EVENT(351, SendPlayerBubble, std::string);
BUS_EVENT(353, RecieveFriendMessage, int32_t); // friend uid
BUS_EVENT(354, ClearFriendPoint, int32_t);     // friend uid
BUS_EVENT(355, BattleShoutHistory, std::string);
BUS_EVENT(356, IShoutTipShow, std::string, std::string); // format, message
BUS_EVENT(357, CloseQuickChat);
BUS_EVENT(358, CountRecieveFriendChat);
BUS_EVENT(359, RecieveTeamMessage, bool);
BUS_EVENT(360, IChatTipShow, pb::ChatType, std::string); // message
BUS_EVENT(362, InviteFriendToTeam, int32_t);             // player uid
BUS_EVENT(363, ChangeChatToggle, BubbleType);

// ---- Money and shops
BUS_EVENT(97, ExchangeOpen, int32_t, Callback<>); // silver price, what to do once it is paid
BUS_EVENT(264, ShopPanel_Opened);
BUS_EVENT(266, ShopPanel_Check_Update, bool);
BUS_EVENT(269, ShopPanel_Type_Selected, EShopItemType);
BUS_EVENT(270, ShopPanel_Type_Index, int32_t); // tab index
BUS_EVENT(272, ShopPanel_SubType_Selected, EShopItemType);
BUS_EVENT(275, CashType_Show, CashTopType);
BUS_EVENT(295, ChipUnlockOpen, int32_t); // rid of the unlocked item
BUS_EVENT(297, RechargePanel_Opened);
BUS_EVENT(299, FirstRechargePanelOpen);
BUS_EVENT(300, MonthCardPanelOpen);
BUS_EVENT(301, MonthCardPanelOpenEx);
BUS_EVENT(302, RefressRechargeList);
BUS_EVENT(366, HeroSkillSetPanel, bool);      // the skill view is open
BUS_EVENT(383, TitanDescShowToggle, int32_t); // toggle index
BUS_EVENT(384, TitanDescShowReally, int32_t); // page

// ---- Chests
BUS_EVENT(327, ChestShopPanelOpen);
BUS_EVENT(330, ChestFrameSelected);
BUS_EVENT(335, ChestBuyGoldChestPop);

// ---- Supplies for watching an advertisement
BUS_EVENT(374, OpenNoAdvSupplyPanel, pb::FightMode);
BUS_EVENT(376, CacheFightModeClip_Ready, pb::FightMode);
BUS_EVENT(377, AdvNoSupply_Closed);
BUS_EVENT(378, TitanAdvGet_Closed);
BUS_EVENT(380, FightModeWatchTheAdv, pb::FightMode);
BUS_EVENT(382, AdvRewardReady);

// ---- Loadout and levelling up
BUS_EVENT(338, OpenUpGradeGate);
BUS_EVENT(339, OpenUpGradePanel);
BUS_EVENT(340, UpGradeSelected, int32_t);     // tab index
BUS_EVENT(341, UpGradeSelectedNext, int32_t); // tab index
BUS_EVENT(392, TitanPreparedOpen);
BUS_EVENT(393, AgentPreparedOpen);
BUS_EVENT(394, PreparedCameraReset);
BUS_EVENT(395, TFEquipedOpen, EEquipedType);
BUS_EVENT(396, TFSkillEquipedOpen);
BUS_EVENT(397, TitanSelect);
BUS_EVENT(398, TitanWeaponeUpdate);
BUS_EVENT(399, AgentWeaponeUpdate);
BUS_EVENT(400, AgentArmorUpdate);
BUS_EVENT(401, AgentUpdate);
BUS_EVENT(402, TFPilotSkillUpdate);
BUS_EVENT(427, TF_RECEIVE_UPGRADE_FINISH, int32_t, int32_t); // slot kind, uid
BUS_EVENT(430, TF_RECEIVE_UPGRADE_START, int32_t, int32_t);  // slot kind, uid
BUS_EVENT(431, TF_RECEIVE_UPGRADE_ERROR, int32_t);           // remaining seconds or gold, by the error

// ---- Chips
BUS_EVENT(175, Wafer_Added, int32_t);                       // chip uid
BUS_EVENT(176, Wafer_Removed, int32_t);                     // chip uid
BUS_EVENT(177, Wafer_Equiped, int32_t, int32_t, int32_t);   // titan uid, page uid, chip uid
BUS_EVENT(178, Wafer_UnEquiped, int32_t, int32_t, int32_t); // titan uid, page uid, chip uid
BUS_EVENT(179, Wafer_AllUnEquiped, int32_t, int32_t);       // titan uid, page uid
BUS_EVENT(180, Wafer_ExpChanged, int32_t, int32_t);         // chip uid, exp
BUS_EVENT(184, WaferTitan_Added, int32_t);                  // titan uid
BUS_EVENT(185, WaferPanel_Open, bool);                      // true: equipping, false: the draw
BUS_EVENT(188, WaferEquip_Open);
BUS_EVENT(194, WaferPanel_ComposeTab_Click, int32_t); // tab index
BUS_EVENT(196, WaferEquip_Change_ComboType, EWaferType);
BUS_EVENT(199, WaferCompose_Warn, EWaferComposeWarnType);
BUS_EVENT(200, WaferCompose_Warn_Reply, EWaferComposeWarnType, bool, bool); // confirmed, do not ask again
BUS_EVENT(202, WaferPage_Name_Changed, int32_t, int32_t, std::string);      // titan uid, page uid, name
BUS_EVENT(204, WaferGacya_SelectWidget_Open);
BUS_EVENT(207, WaferGacya_AdvEnd);
BUS_EVENT(208, WaferGacya_LogOut);
BUS_EVENT(209, WaferGacya_Ready_Gacya);
BUS_EVENT(212, WaferSkill_Info_Hide);
BUS_EVENT(218, WaferTip_Hide);

// ---- Nothing sends these or hears them. They keep their numbers.
BUS_EVENT(2, Time_Update);
BUS_EVENT(3, Scene_Loaded);
BUS_EVENT(7, Camera_Update_Start);
BUS_EVENT(21, GM_SendCmd);
BUS_EVENT(48, Charactor_Initialized);
BUS_EVENT(49, Battle_AimBtn_Clicked);
BUS_EVENT(54, Battle_AutoRun_Changed);
BUS_EVENT(83, Actor_StayMask_Update);
BUS_EVENT(95, Equipment_Init);
BUS_EVENT(98, HostActor_ColliderCollector_RequestUpdate);
BUS_EVENT(108, HostActor_Parachute_Start);
BUS_EVENT(139, Pick_Package_Selected);
BUS_EVENT(150, BattlePickNotify_Cell_Finished);
BUS_EVENT(159, BattleMap_CursorSignal_Flash, int32_t);
BUS_EVENT(186, WaferPanel_Push_Component);
BUS_EVENT(192, WaferPanel_ComposeReadyCell_Click);
BUS_EVENT(193, WaferPanel_ComposeList_Item_Ready);
BUS_EVENT(198, WaferCompose_Info);
BUS_EVENT(205, WaferGacya_HandleWidget_Open);
BUS_EVENT(210, WaferGacya_GainDialog_Show);
BUS_EVENT(213, WaferSlot_Info_Show);
BUS_EVENT(214, WaferSlot_Info_Hide);
BUS_EVENT(235, SettlementPanel_DetailRewardAmin_End);
BUS_EVENT(242, CreateCharaPanel_Opened);
BUS_EVENT(247, GetItemDialog_Register_Close);
BUS_EVENT(252, GacyaPanel_RollCell_DummySend_Except);
BUS_EVENT(254, GacyaPanel_RollWidget_Opened);
BUS_EVENT(255, GacyaPanel_RollWidget_Closed);
BUS_EVENT(257, GacyaPanel_RollWidget_GacyaBtnClicked);
BUS_EVENT(259, SignPanel_TryCreate);
BUS_EVENT(265, ShopPanel_Closed);
BUS_EVENT(298, RechargeBuy);
BUS_EVENT(311, GuideByHand);
BUS_EVENT(312, GuideByDir, Ref<GameObject>);
BUS_EVENT(319, MatchRootChange);
BUS_EVENT(320, NoneCansee);
BUS_EVENT(342, HatLevelUpGrade);
BUS_EVENT(368, LobbyTopPanel_SettingBtn_Clicked);
BUS_EVENT(416, BattleLockPanel_Start_Lock);
BUS_EVENT(417, BattleLockPanel_Stop_Lock);
BUS_EVENT(432, TF_RECOMMENDED_UPGRADE_CLICK);

} // namespace EventID

} // namespace varno
