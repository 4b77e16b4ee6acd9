#include "view/bars/ActorNameBar.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/objects/Inventory.h"
#include "core/values/Fraction.h"
#include "core/values/GlobalDefine.h"
#include "engine/picture/Camera.h"
#include "engine/picture/WorldText.h"
#include "engine/scene/Templates.h"
#include "engine/time/Time.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/bars/ActorBar.h"
#include "view/camera/CameraSystem.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ActorNameBar, Component) {}

Ref<ActorNameBar> ActorNameBar::CreateTo(GameObject& parent, int32_t playerId, bool isActor) {
    const Ref<GameObject> label = Templates::Clone(resPath, {.parent = &parent});
    if (!label) return {};
    ActorNameBar& bar = label->Add<ActorNameBar>();
    bar.Init(playerId, isActor);
    return &bar;
}

void ActorNameBar::Init(int32_t player, bool actor) {
    playerId = player;
    isActor = actor;
    Object().SetLocalPosition(Up * (isActor ? 2.2f : 8.0f));

    const Ref<GameObjectInventory> parts = Object().Get<GameObjectInventory>();
    hpBar = parts->AddComponent<ActorBar>(EObj::HpBar);
    hpBar->Init();
    shieldBar = parts->AddComponent<ActorBar>(EObj::ShieldBar);
    shieldBar->Init();

    const Ref<WorldText> nameText = parts->GetComponent<WorldText>(EObj::NameText);
    if (!JovUtility::IsHostTeam(playerId)) nameText->color = GlobalDefine::EnemyColor;
    if (const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId)) {
        nameText->text = record->nickname;
        vehicleId = record->spawnTitan->uid;
    }
    Listen();
}

void ActorNameBar::Listen() {
    subscriptions.Listen(EventID::Battle_Start, this, &ActorNameBar::OnBattleStart);
    subscriptions.Listen(EventID::Camera_Update_End, this, &ActorNameBar::FaceCamera);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_hit, this, &ActorNameBar::OnHit);

    const auto keep = [this](Event<int32_t, int32_t> id, int32_t& value) {
        subscriptions.Listen(id, this, [this, &value](int32_t uid, int32_t now) {
            if (uid != ShownUid()) return;
            value = now;
            UpdateBars();
        });
    };
    keep(isActor ? EventID::Actor_Hp_Update : EventID::Vehicle_Hp_Update, curHp);
    keep(isActor ? EventID::Actor_MaxHp_Update : EventID::Vehicle_MaxHp_Update, maxHp);
    if (!isActor) {
        keep(EventID::Vehicle_Shield_Update, curShield);
        keep(EventID::Vehicle_MaxShield_Update, maxShield);
        return;
    }
    // A name over a fallen man would pass for somebody who stands there.
    const auto showAfter = [this](Event<int32_t> id, bool isShown) {
        subscriptions.Listen(id, this, [this, isShown](int32_t uid) {
            if (uid == playerId) Object().SetActive(isShown);
        });
    };
    showAfter(EventID::Actor_Dead, false);
    showAfter(EventID::Actor_Reborn, true);
}

void ActorNameBar::OnBattleStart() {
    const Ref<JovAbstractPlayer> entity = JovEntityManager::instance().GetEntity(ShownUid());
    if (!entity || entity->IsVehicle() == isActor) return;
    const JovAbstractEntityDataSheet& sheet = entity->entityData();
    curHp = sheet.Hp;
    maxHp = sheet.MaxHp;
    curShield = sheet.Shield;
    maxShield = sheet.MaxShield;
    if (!isActor && !JovUtility::IsHostTeam(playerId)) {
        hpBar->AlwaysAppear();
        shieldBar->AlwaysAppear();
    }
    UpdateBars();
}

void ActorNameBar::UpdateBars() {
    hpBar->SetValue(Clamp01(Fraction(curHp, maxHp)));
    shieldBar->SetValue(Clamp01(Fraction(curShield, maxShield)));
}

void ActorNameBar::OnHit() {
    const pb::HitDTO& hit = *Models().FightScenePM()->hit;
    if (!isActor || (hit.target() != playerId && hit.target() != vehicleId)) return;
    const int32_t host = JovUtility::GetHostPlayerId();
    // Nobody is 0, like the titan of who has none.
    if (hit.attack() == 0 || (hit.attack() != host && hit.attack() != JovUtility::GetPlayerTitanUid(host))) return;
    if (!JovUtility::IsHostTeam(hit.target())) hpBar->StartAppear();
}

void ActorNameBar::FaceCamera() {
    // Or it would fill the picture when the camera passes him.
    constexpr float growsUpTo = 10;
    const Ref<Camera> camera = CameraSystem::instance().Camera();
    if (!camera) return;
    Object().SetForward(camera->Object().Forward());
    const float distance = glm::distance(Object().Position(), camera->Object().Position());
    Object().SetLocalScale(Vec3((isActor ? 1.0f : 2.0f) * std::clamp(distance / growsUpTo, 0.05f, 1.0f)));
}

void ActorNameBar::OnFrame() {
    hpBar->UpdateLogic(Time::Delta());
    shieldBar->UpdateLogic(Time::Delta());
}

} // namespace varno
