#pragma once

// What the screens of lobby and battle keep asking. Each answers from the models as they are at the moment.

#include "battle/entity/ShotRecords.h"
#include "core/values/GameStage.h"
#include "core/values/JovUtility.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "engine/math/Math.h"
#include "net/session/SdkPref.h"
#include "protocol/Messages.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class ActorController;
class Collider;
class GameObject;
} // namespace engine

namespace varno {

class ActionPoint;
class JovAbstractPlayer;
class JovBulletPrototype;
class JovCollider;
class JovEntityWrapper;
class JovPlayerHandle;
class VehicleController;
struct FightVehiclePM;
struct RemoteFightPlayerPM;

enum class ECampType { Both, Host, Enemy };
// Whose place and angles stand for a player's. Plain is the plane.
enum class EActorPosType { None, Actor, Plain, Titan, Vehicle, Camera };

} // namespace varno

namespace varno::JovUtility {

// Takes the tuning of plane and parachute from the static data.
void PrepareStaticData();

// ---- The mode of the match

int32_t GetFightMode(); // a FightMode
bool IsVarnoMode();     // battle royale
bool IsNewbieGuid();
bool IsLocalTestSCene();
bool IsTitanMode();
bool IsPureTitanMode(); // without FISH_TITAN_TEAM
bool IsTitanTeamMode();
bool IsTitanSoloMode();
bool IsTitanStrongholdMode();
// The rules of this kind of titan match. In other modes an empty row and a line in the log.
Row<fbs::TitanGenericConfig> GetCurrentTitanLevelData();

// ---- The host, who is the player at this device, and the others in the battle

int32_t GetHostPlayerId();
// He himself, or what he drives.
bool IsHostPlayer(const Ref<JovAbstractPlayer>& entity);
bool IsHostPlayer(const Ref<JovPlayerHandle>& player);
// He is there with all his parts.
bool IsPlayerValid(const Ref<JovPlayerHandle>& playerHandle);
bool IsPlayerValid(int32_t playerId);
bool IsEntityValid(const Ref<JovAbstractPlayer>& player);
bool IsHostPlayerValid();
Ref<JovEntityWrapper> GetHostEntityWrapper();
Ref<ActorController> GetHostActorController();
// His seat, the body that it is part of, and that again if it has wheels.
Ref<ActionPoint> GetHostActionPointer();
Ref<JovEntityWrapper> GetHostVehicleEx();
Ref<VehicleController> GetHostVehicle();

// The server's records; empty when there is none.
Shared<RemoteFightPlayerPM> GetPlayerPm(int32_t playerId);
Shared<FightVehiclePM> GetVehiclePm(int32_t vehicleId);
Shared<FightVehiclePM> GetPlayerTitanVehiclePm(int32_t playerId);
// -1 for an unknown player.
int32_t GetPlayerTitanUid(int32_t playerId);
Ref<JovAbstractPlayer> GetPlayerTitanEntity(int32_t playerId);
// His titan, while it is active.
Ref<JovAbstractPlayer> GetPlayerControlEntity(int32_t playerId);
// Who drives it, or else whose it is. 0 is nobody.
int32_t GetVehicleDriver(int32_t vehicleUId);
bool IsInVehicle(int32_t uid);

// This device moves him: the host himself, or a bot that was handed to him.
bool IsUnderHostSupervisior(uint8_t objID);
bool IsUnderHostSupervisiorByUId(int32_t uid);

// ---- Teams. Lists and records are the models' own, and good until the next message from the server.

// Only titan matches tell of other teams than the host's; elsewhere it is his, whoever is asked for.
std::span<const int32_t> GetTeamMemberIdList(int32_t playerId);
// For the camps that are not the host's, the answer is made in memberList.
std::span<const int32_t> GetTeamMemberIdList(ECampType campType, std::vector<int32_t>& memberList);
bool IsHostTeam(int32_t uid);
bool IsTeamMode();
const pb::TitanTeamDTO* GetTeamDto(int32_t playerId);
// -1 outside of titan matches.
int32_t GetPlayerTeamIndex(int32_t uid);
bool IsPlayerInGame(int32_t playerId);

// ---- Places and directions

// Of what carries him, if anything does. The host's angles are always the camera's.
EActorPosType TryGetPlayerBearing(const Ref<JovAbstractPlayer>& player, Vec3& position, Vec3& euler);
Vec3 GetPlayerPos(const Ref<JovAbstractPlayer>& player);
Vec3 GetPlayerEuler(const Ref<JovAbstractPlayer>& player);
// Of the host, or of the vehicle that he is in. Zero while there is neither.
Vec3 GetPosFromLocalPlayer();
Vec3 GetForwardFromLocalPlayer();
float GetDistanceFromLocalPlayer(Vec3 position);
bool CheckDistance(Vec3 position, float dist);

// A direction as it travels: thousandths of a radian, from 0 to 6283.
struct YawPitch {
    int16_t yaw = 0, pitch = 0;
};
YawPitch Vec3ToYawPitch(Vec3 direction);
Vec3 YawPitch2Forward(int16_t yaw, int16_t pitch);
// From 0 to 360 degrees, turning away from the right.
float CalculateAngle(Vec3 from, Vec3 to, Vec3 right);

// Cut to whole millimetres.
Vec3 ClampVector3(Vec3 vector);
// To 0, a half or a whole, with its sign.
float InputAxisRound(float val);
// How much larger something is drawn, to be seen from so far.
float Distance2Scale(float distance);

// ---- Room for the host's body, with its radius so much larger or smaller

// To lie down on dry ground.
bool CheckDesiredPositionGrovable(Vec3 position, Vec3 fw, float radiusScale);
bool CheckLocalPlayerGrovable();
// Where he is, in another ActorController::Posture.
bool CheckCharacterControllerStuck(int32_t bodyLayers, float radiusScale);

// ---- Hits

// Adds whom the collider belongs to, unless he is listed already, dead, among filterUIds or in that team.
JovTargetContext* CollectTarget(TargetList& targets, const Ref<Collider>& collider, std::span<const int32_t> filterUIds,
                                int32_t filterTeamIndex);
void CollectTarget(TargetList& targets, const Ref<JovCollider>& collider, std::span<const int32_t> filterUIds,
                   int32_t filterTeamIndex);
// The EBodyPart of a hit collider's tag.
uint8_t getBodyPart(std::string_view tag);
bool isValidBodyPart(std::string_view tag);
// Where on the target a missile from there aims: the last of its hit parts.
Ref<GameObject> GetNearestHitTrans(Vec3 origin, int32_t targetUId);
// The prototype of a kinetic (0), a thrown (1) or a guided (2) projectile; none for other numbers.
Shared<JovBulletPrototype> CreateBulletBehClass(int32_t classID);

// ---- Objects

// Without asking the server. The weapon of the slot in use is drawn in any case.
void ChangeWeaponAndDeployLocally(JovAbstractPlayer& ent, int32_t slotIndex);

// "Root/Child/Object"
std::string GetObjectPath(const Ref<GameObject>& selectChild);

// ---- The player

// Where the lobby's server says that he is.
EGameStage PlayerGameStatus2GameStage();
// It loads or runs.
bool IsPlayerInFight();
// For screens that are barred while he is in a team, queues or fights: true, and a box says so.
bool CheckAndWarnMatching();

// Of his agent; true is male.
bool LocalPlayerGender();
bool PlayerGenderFromRid(int32_t rid);

// ---- Prices in gold, at the server's rates

// Good until the next call.
const pb::ExchangeRateDTO& GetExchangeRateDTO();
int32_t Silver2Gold(int32_t silver);
// For as much of this silver as the player lacks.
int32_t UpgradeSilverExchangeToGold(int32_t silver);
// For not waiting. None when the server has named no price for time.
std::optional<int32_t> UpgradeTimeExchangeToGold(float minute);
std::optional<int32_t> UpgradeCoinExchangeToAll(int32_t silver, int32_t second);

// ---- Time

// "1h1m1s", "1m0s", "59s"
std::string TimeFormat(int32_t isec);
// Until so many seconds after 1970; below zero once that has passed.
float GetLeftSeconds(int32_t time);

} // namespace varno::JovUtility
