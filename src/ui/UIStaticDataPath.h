/*
 * Gives each lobby window template a compile-time path that callers hand to UIWindowManager. One
 * macro builds them all from a group folder and a template name, and is undefined again at the end
 * so that it does not leak into including code. The window manager uses the same text to load the
 * prefab and as the key of the open window, so two spellings of one path would count as two
 * windows.
 */
#pragma once

#include <string_view>

// Where the templates of the lobby's windows lie.
namespace varno::UIStaticDataPath {

// Adjacent string literals are joined by the compiler, so group and name must be literals, not
// constants. WINDOW(SignPanelPath, "LobbyPop", "SignPanel") yields
// "Exporter/UI/LobbyPop/Prefabs/SignPanel". The views point at static storage and can be kept for
// the whole run.
#define WINDOW(field, group, name) inline constexpr std::string_view field = "Exporter/UI/" group "/Prefabs/" name

WINDOW(lobbyPanelNewsPath, "LobbyMain", "TFLobbyPanelNews");
WINDOW(lobbyTopPanelNewPath, "LobbyMain", "LobbyTopPanelNew");
WINDOW(leaveTheTeamPath, "LobbyMain", "TFLeaveTheTeamPanel");
// The extension is part of the key: whoever looks for this window must pass the same text, best by
// using the constant.
WINDOW(LobbyNotifyPanelPath, "LobbyMain", "LobbyNotifyPanel.prefab");
WINDOW(TFProgressUpgradePanelPath, "LobbyMain", "TFProgressUpgradePanel");
WINDOW(TFRecommendedPanelPath, "LobbyMain", "TFRecommendedPanel");
WINDOW(AdvNoSupplyPath, "LobbyMain", "AdvNoSupplyPanel");
WINDOW(AdvSupplyPath, "LobbyMain", "AdvSupplyPanel");

WINDOW(ChatPanelPath, "LobbyPop", "ChatPanel");
WINDOW(ServerPanelPath, "LobbyPop", "ChooseSeverPanel");
WINDOW(invitateMatePanelPath, "LobbyPop", "InvitateMatePanel");
WINDOW(FirstGainWeaponPath, "LobbyPop", "FirstGainWeaponGuide");
WINDOW(privacyPath, "LobbyPop", "PrivacyPanel");
WINDOW(rechargePanelPath, "LobbyPop", "RechagePanel");
WINDOW(RewardGetPath, "LobbyPop", "RewardGetPanel");
// Field and template names are independent. The field can be renamed along with its users, but the
// strings have to follow the resource.
WINDOW(ShopChestPanelPath, "LobbyPop", "SupplyPanel");
WINDOW(TFFriendPanelPath, "LobbyPop", "TFFriendPanel");
WINDOW(ModeChoosePath, "LobbyPop", "ModechoosePanel");
WINDOW(UnLockChipPath, "LobbyPop", "UnLockPanel");
WINDOW(SignPanelPath, "LobbyPop", "SignPanel");
WINDOW(upLevelPath, "LobbyPop", "upLevelPanel");

WINDOW(ChallengeTaskPath, "LobbySecondary", "ChallengingtaskPanel");
WINDOW(EventPanelPath, "LobbySecondary", "EventPanel");
WINDOW(EventRewardPath, "LobbySecondary", "EventRewardPanel");
WINDOW(FirstChargePath, "LobbySecondary", "FirstChargePanel");
WINDOW(emailPanelPath, "LobbySecondary", "MailPanel");
WINDOW(MonthCardPath, "LobbySecondary", "OrderRewardPanel");
WINDOW(RankPanelPath, "LobbySecondary", "RankPanel");
WINDOW(tfFunctionPanelPath, "LobbySecondary", "TFFunctionPanel");

WINDOW(ExchangePanelPath, "LobbyPrepare", "ExchangePanel");
WINDOW(agentPreparedPath, "LobbyPrepare", "TFAgentWarPreparedPanel");
WINDOW(TFBattleMechaupgradepanelPath, "LobbyPrepare", "TFBattleMechaupgradepanel");
WINDOW(TFBattlePilotWeaponUpgradePanelPath, "LobbyPrepare", "TFBattlePilotWeaponUpgradePanel");
WINDOW(tfEquipedPath, "LobbyPrepare", "TFEquipedPanel");
WINDOW(tfSkillEquipedPath, "LobbyPrepare", "TFEquipedSkillPanel");
WINDOW(TFPrompt2PanelPath, "LobbyPrepare", "TFPrompt2Panel");
WINDOW(TFTitanPropaccelerationPanelPath, "LobbyPrepare", "TFTitanPropaccelerationPanel");
WINDOW(TFPropaccelerationPanelPath, "LobbyPrepare", "TFPropaccelerationPanel");
WINDOW(titanPreparedPath, "LobbyPrepare", "TFTitanWarPreparedPanel");
WINDOW(TFUpgradeArmorPanelPath, "LobbyPrepare", "TFUpgradeArmorPanel");
WINDOW(TFUpgradeMechaPanelPath, "LobbyPrepare", "TFUpgradeMechaPanel");
WINDOW(TFUpgradePilotWeaponPanelPath, "LobbyPrepare", "TFUpgradePilotWeaponPanel");
WINDOW(TFUpgradeTitanWeaponPanelPath, "LobbyPrepare", "TFUpgradeTitanWeaponPanel");
WINDOW(TFWaferPanelPath, "LobbyPrepare", "TFWaferPanel");

WINDOW(BattleRewardPath, "Settlement", "BattleRewardPop");
WINDOW(DoubleRewardPath, "Settlement", "DoubleRewardPop");

WINDOW(ScreenFadePath, "Common", "ScreenFade");

// "Lobby" is a group folder of its own, beside "LobbyMain" and the others: this gives
// "Exporter/UI/Lobby/Prefabs/TitanAdvGetPop".
WINDOW(titanAdvGetPath, "Lobby", "TitanAdvGetPop");
WINDOW(guideBeforePath, "Lobby", "BeforeGuide");
WINDOW(UpGradeGatePath, "Lobby", "upgradechoosePanel");
WINDOW(UpGradePanelPath, "Lobby", "UpgradePanel");

#undef WINDOW

} // namespace varno::UIStaticDataPath
