#include "battle/house/JovDoorManager.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/house/PhysxDynamicWrapper.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

// From where it is, so that a door which is closed half way through does not jump.
void Swing(ClipPlayer& hinge, bool open, bool atOnce) {
    const float end = open ? hinge.Length() : 0;
    if (atOnce) {
        hinge.Stop();
        hinge.SetTime(end);
        return hinge.Sample();
    }
    hinge.speed = open ? 1 : -1;
    if (hinge.Time() != end) hinge.Play();
}

} // namespace

void JovDoorManager::Init() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_doors, this, [this](const ProxyModelUpdateEvent& e) {
        if (e.updateWay != CollectionUpdateWayENUM::Update || e.curs.empty()) return;
        turnedAt[e.curs[0]] = Time::RealNow();
        Show(e.curs[0], true);
    });
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, [this] { SyncDoorStatus(); });
}

void JovDoorManager::AddDoor(int32_t uid, PhysxDynamicWrapper& door) {
    if (door.meType == PhysxDynamicWrapper::E_TYPE::E_DOOR && !GetDoor(uid)) mDoorMap[uid] = &door;
}

Ref<PhysxDynamicWrapper> JovDoorManager::GetDoor(int32_t uid) const {
    const Ref<PhysxDynamicWrapper>* door = mDoorMap.Find(uid);
    return door ? *door : nullptr;
}

Ref<PhysxDynamicWrapper> JovDoorManager::CheckDoor(const Component& collider) {
    return collider.Object().Get<PhysxDynamicWrapper>();
}

// ---- What the server says, and is asked

fb::DoorStatus JovDoorManager::GetDoorState(int32_t uid) {
    const int32_t* status = Models().FightScenePM()->doors.Find(uid);
    return status ? static_cast<fb::DoorStatus>(*status) : fb::DoorStatus::CLOSE;
}

bool JovDoorManager::IsOpen(fb::DoorStatus status) {
    return status != fb::DoorStatus::CLOSE && status != fb::DoorStatus::SKILL_CLOSE;
}

bool JovDoorManager::HasJustTurned(int32_t uid) const {
    constexpr double secondsToNotice = 0.3;
    const double* turn = turnedAt.Find(uid);
    return turn && Time::RealNow() < *turn + secondsToNotice;
}

bool JovDoorManager::CheckOutSideRoom(Vec3 playerPos, const GameObject& door) {
    return glm::dot(door.Position() - playerPos, door.Right()) < 0;
}

void JovDoorManager::SendDoorToggle(int32_t uid, fb::DoorStatus doorState) {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity())
        JovCommoncmd::SendOpenDoor(*host, uid, doorState);
}

void JovDoorManager::SyncDoorStatus() {
    for (const auto& [uid, status] : Models().FightScenePM()->doors) Show(uid, false);
}

void JovDoorManager::SyncDoorStatus(int32_t uid) {
    if (Models().FightScenePM()->doors.Contains(uid)) Show(uid, false);
}

// ---- Swinging

void JovDoorManager::Show(int32_t uid, bool bPlaySound) {
    using enum fb::DoorStatus;
    constexpr float mfSkillVolumePlus = 0.3f;
    const fb::DoorStatus status = GetDoorState(uid);
    const bool stealthy = status == SKILL_OPEN_IN || status == SKILL_OPEN_OUT || status == SKILL_CLOSE;
    const float volume = stealthy ? mfSkillVolumePlus : 1;
    IsOpen(status) ? OpenDoor(uid, status, bPlaySound, volume) : CloseDoor(uid, bPlaySound, volume);
}

void JovDoorManager::OpenDoor(int32_t uid, fb::DoorStatus status, bool bPlaySound, float fVolume) {
    const Ref<PhysxDynamicWrapper> door = GetDoor(uid);
    if (!door || !door->Shown()) return;
    GameObject& leaf = door->Object();
    leaf.Get<Collider>()->SetTrigger(true);
    ClipPlayer& hinge = *leaf.Parent()->Get<ClipPlayer>();
    hinge.Choose(status == fb::DoorStatus::OPEN_OUT || status == fb::DoorStatus::SKILL_OPEN_OUT ? "open02" : "open");
    Swing(hinge, true, !bPlaySound);
    if (bPlaySound) SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_DOOR_OPEN, &leaf, fVolume);
}

// With the clip that has opened it, backwards.
void JovDoorManager::CloseDoor(int32_t uid, bool bPlaySound, float fVolume) {
    const Ref<PhysxDynamicWrapper> door = GetDoor(uid);
    if (!door || !door->Shown()) return;
    GameObject& leaf = door->Object();
    leaf.Get<Collider>()->SetTrigger(false);
    Swing(*leaf.Parent()->Get<ClipPlayer>(), false, !bPlaySound);
    if (bPlaySound) SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_DOOR_CLOSE, &leaf, fVolume);
}

} // namespace varno
