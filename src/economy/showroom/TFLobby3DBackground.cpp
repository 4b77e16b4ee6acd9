/*
 * Keeps one titan and one pilot standing in the hangar and in step with the player's data. While
 * shown, it listens for changes: ShowTitan and ShowPilot choose a rid and let Replace swap the
 * pooled model, and after a swap they put on the weapons and the pilot's vest again. Changes to
 * weapons or armour alone skip the swap and redo only that part. One camera draws everything and
 * glides between two places noted in OnCreated.
 */
#include "economy/showroom/TFLobby3DBackground.h"

#include "battle/item/JovMaterialChange.h"
#include "core/objects/Inventory.h"
#include "core/objects/MonoExtension.h"
#include "data/StaticDataManager.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/loadout/titan/TFTitanWarPreparedPanel.h"
#include "economy/showroom/Stand.h"
#include "economy/showroom/TFLobby3DAttachment.h"
#include "economy/showroom/TitanShowComponent.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Tween.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/motion/ModelRotate.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFLobby3DBackground, Component) {
    fields("mTitanRoot", &TFLobby3DBackground::mTitanRoot);
    fields("mPilotRoot", &TFLobby3DBackground::mPilotRoot);
    fields("mTitanCamera", &TFLobby3DBackground::mTitanCamera);
    fields("mPilotCamera", &TFLobby3DBackground::mPilotCamera);
}

namespace {

// 0 for an empty slot.
template<class Record> int32_t RidIn(const Elements<Record>& owned, int32_t uid) {
    const Shared<Record> record = owned.Get(uid);
    return record ? record->rid : 0;
}

// None unless the titan's screen is open, or lies under what is.
Shared<TFTitanContainer> TitansBeingPaged() {
    const Ref<UIComponent> screen = FindScreen<TFTitanWarPreparedPanel>();
    // The screen need not be on top. Anywhere in the stack counts, so a panel opened over it does
    // not bring the active titan back.
    const bool isOpen = screen && std::ranges::count(ReturnPanelContainer::GetUIComponentStack(), screen) > 0;
    return isOpen ? PreparedFactory::GetTitanContain() : nullptr;
}

Shared<PilotTitanPM> FindTitanPM(int32_t rid) {
    for (const auto& [uid, titan] : Models().PilotPM()->titans) {
        // The map goes by uid, but a model on show knows only its rid, hence the search.
        if (titan->rid == rid) return titan;
    }
    return nullptr;
}

int32_t GetdefaultAgentID() {
    const Row config = StaticDataManager::instance().GetGameConfig();
    return Models().PlayerPM()->gender != 0 ? config->DefaultFemal() : config->DefaultMale();
}

// It is no loot.
void ChangePilotWeaponMaterial(GameObject& weapon) {
    if (const auto look = weapon.Get<JovMaterialChange>()) look->ChangeMaterial(JovMaterialChange::E_ONHAND);
    if (const auto collider = weapon.Get<Collider>()) collider->SetEnabled(false);
    weapon.SetLayer(0, true);
}

} // namespace

TFLobby3DBackground::CameraParam::CameraParam(const Camera& camera)
    : pos(camera.Object().Position()), quat(camera.Object().Rotation()), fov(camera.fieldOfView) {}

void TFLobby3DBackground::OnCreated() {
    // Noted before any tween runs, because mTitanCamera itself is moved later and its first place
    // would be lost. The roots and cameras must be set by now, as they are used unchecked.
    mTitanCameraParam = CameraParam(*mTitanCamera);
    mPilotCameraParam = CameraParam(*mPilotCamera);
    mPilotCamera->Object().SetActive(false);
    modelRotate = &mTitanRoot->Add<ModelRotate>();
    // BoxCollider is the type that GiveGrip adds, so the grip of the titan is what the finger has
    // to hit.
    modelRotate->SetColliderType(Class::Of<BoxCollider>(), mTitanCamera);
}

void TFLobby3DBackground::OnShown() {
    using enum ProxyModelIndex::Id;
    using Self = TFLobby3DBackground;
    subscriptions.Follow(PilotPM_activeTitan, this, &Self::ShowTitan);
    subscriptions.Follow(PilotPM_titans_firearmSlot1, this, &Self::OnChangeTitanWeapon);
    subscriptions.Listen(PilotPM_titans_firearmSlot2, this, &Self::OnChangeTitanWeapon);
    // The one that he looks at may have become his.
    subscriptions.Listen(PilotPM_titans, this, &Self::OnChangeTitanWeapon);
    subscriptions.Follow(PlayerPM_equipAgent, this, &Self::ShowPilot);
    subscriptions.Follow(PilotPM_firearmSlot1, this, &Self::OnChangePilotWeapon);
    subscriptions.Listen(PilotPM_firearmSlot2, this, &Self::OnChangePilotWeapon);
    subscriptions.Follow(PilotPM_bodySlot, this, &Self::OnChangePilotArmor);
    for (const Event<> back : {EventID::TitanPreparedOpen, EventID::PreparedCameraReset}) {
        subscriptions.Listen(back, this, [this] { LerpCameraTween(mTitanCameraParam); });
    }
    subscriptions.Listen(EventID::AgentPreparedOpen, this, [this] { LerpCameraTween(mPilotCameraParam); });
    subscriptions.Listen(EventID::TitanSelect, this, &Self::ShowTitan);
    // Opening or closing a panel can change what TitansBeingPaged finds, and with it the titan to
    // show.
    subscriptions.Listen(EventID::PanelStateChange, this, &Self::ShowTitan);
    subscriptions.Listen(EventID::PanelStateChange, this, &Self::ChangeModelRotateState);
    ShowPilot();
    ShowTitan();
}

bool TFLobby3DBackground::Replace(Model& shown, int32_t rid, std::string_view path, GameObject& root) {
    if (path.empty() || (shown && shown->rid == rid)) return false;
    // The new model is fetched before the old one is let go, so when there is none the old one
    // stays.
    const Model next = LobbyObjectPool::instance().GetGameObject(rid, path);
    if (!next) return false;
    // The weapons hang on the old model, so they go back to the pool before it does. Otherwise it
    // would return there still armed.
    if (shown) shown->obj->Get<TFLobby3DAttachment>()->ReleaseAttachment();
    LobbyObjectPool::instance().ReleaseGameObject(shown);
    shown = next;
    StandOn(*shown->obj, root);
    // The weapon methods and the next Replace use this component without a check. A model from the
    // pool may have one already.
    shown->obj->GetOrAdd<TFLobby3DAttachment>();
    return true;
}

void TFLobby3DBackground::ShowTitan() {
    const StaticDataManager& data = StaticDataManager::instance();
    const Shared<TFTitanContainer> paged = TitansBeingPaged();
    int32_t rid = RidIn(Models().PilotPM()->titans, Models().PilotPM()->activeTitan);
    // The titan being paged wins over the active one, and the default stands in when neither gives
    // a rid.
    if (paged && paged->GetSelectedElement()) rid = paged->GetSelectedElement()->rid;
    if (rid == 0) rid = data.GetGameConfig()->DefaultTitan();

    // The layer, the grip and the weapons are needed only for a new model. The material below is
    // set each time, since the weakness can be switched on or off while the same titan stays.
    if (Replace(mTitanObj, rid, TextOf(Row(data.TryGetTFTitan(rid)->Res())->ShowPrefab()), *mTitanRoot)) {
        mTitanObj->obj->SetLayer(0, true);
        GiveGrip(*mTitanObj->obj, 3.5f, 7);
        OnChangeTitanWeapon();
    }
    if (!mTitanObj) return;
    using enum TitanShowComponent::EState;
    mTitanObj->obj->GetOrAdd<TitanShowComponent>()->SetJovMaterial(paged && paged->CanshowWeakness ? Weakness : Normal);
}

void TFLobby3DBackground::OnChangeTitanWeapon() {
    if (!mTitanObj) return;
    // A titan that the player does not own is not found. It then holds the default weapon and
    // carries nothing on its back.
    const Shared<PilotTitanPM> titan = FindTitanPM(mTitanObj->rid);
    const int32_t held = titan ? RidIn(Models().PilotPM()->titanFirearms, titan->firearmSlot1) : 0;
    const int32_t carried = titan ? RidIn(Models().PilotPM()->titanFirearms, titan->firearmSlot2) : 0;
    const Ref<TFLobby3DAttachment> weapons = mTitanObj->obj->Get<TFLobby3DAttachment>();
    weapons->ReleaseAttachment();
    weapons->AddAttachment(TFLobby3DAttachment::E_WEAPON_1, held ? held : defaultTitanWeaponRid, true);
    if (carried) weapons->AddAttachment(TFLobby3DAttachment::E_WEAPON_2, carried, true);
}

void TFLobby3DBackground::ShowPilot() {
    const int32_t rid = Models().PlayerPM()->equipAgent ? Models().PlayerPM()->equipAgent : GetdefaultAgentID();
    const Row art = StaticDataManager::instance().getAgent(rid)->Art();
    // False also when the pilot has not changed, and then his weapons and vest stay as they are.
    if (!Replace(mPilotObj, rid, TextOf(art->ShowPrefab()), *mPilotRoot)) return;
    GiveGrip(*mPilotObj->obj, 1, 2);
    OnChangePilotWeapon();
    OnChangePilotArmor();
}

void TFLobby3DBackground::OnChangePilotWeapon() {
    if (!mPilotObj) return;
    const PilotPM& pilot = *Models().PilotPM();
    const Ref<TFLobby3DAttachment> weapons = mPilotObj->obj->Get<TFLobby3DAttachment>();
    // AddAttachment only adds, so without this the old weapons would stay in the same places as
    // the new ones.
    weapons->ReleaseAttachment();
    for (const auto& [type, uid] : {std::pair{TFLobby3DAttachment::E_WEAPON_1, pilot.firearmSlot1},
                                    {TFLobby3DAttachment::E_WEAPON_2, pilot.firearmSlot2}}) {
        const int32_t rid = RidIn(pilot.pilotFirearms, uid);
        // Unlike a titan, a pilot with an empty slot gets no default weapon, and that place stays
        // empty.
        const Ref<GameObject> weapon = rid ? weapons->AddAttachment(type, rid, false) : nullptr;
        if (weapon) ChangePilotWeaponMaterial(*weapon);
    }
}

// A pilot's slots are two places for weapons, and then a vest for each level.
void TFLobby3DBackground::OnChangePilotArmor() {
    const Ref<GameObjectInventory> slots = mPilotObj ? mPilotObj->obj->Get<GameObjectInventory>() : nullptr;
    if (!slots) return;
    const StaticDataManager& data = StaticDataManager::instance();
    const Row armour = data.TryGetTFEquiped(RidIn(Models().PilotPM()->equipments, Models().PilotPM()->bodySlot));
    const int32_t level = data.GetEquipment(armour->EquipmentRid())->Level();
    // Level 1 is slot 2 and level 3 is slot 4. Level 0 would be slot 1, which is a weapon's place
    // and lies before the loop's start, so every vest goes off.
    for (int32_t i = 2; i < slots->Count(); ++i) SetActiveSafely(slots->Get(i), i == level + 1);
}

void TFLobby3DBackground::LerpCameraTween(const CameraParam& to) {
    const TweenAs softly{.ease = Ease::ExponentialInOut};
    // Place, turn and field of view share one duration and one easing, so they arrive together
    // after 0.7 seconds.
    Tween::Move(mTitanCamera->Object(), to.pos, mcsLerpTime, softly);
    Tween::Turn(mTitanCamera->Object(), to.quat, mcsLerpTime, softly);
    Tween::Start(mTitanCamera->fieldOfView, to.fov, mcsLerpTime,
                 {this, [this](float degrees) { mTitanCamera->fieldOfView = degrees; }}, softly);
}

void TFLobby3DBackground::ChangeModelRotateState() {
    const Ref<UIComponent> top = ReturnPanelContainer::GetTopUIComponent();
    // The model turns only when a root panel or a loadout page is on top. With no panel at all it
    // does not turn. Until the first PanelStateChange, canRotate keeps its initial true.
    canRotate = top && (top->PanelType() == PanelType::RootPanel || dynamic_cast<LoadoutPage*>(top.Get()));
}

void TFLobby3DBackground::OnFrame() {
    if (canRotate) modelRotate->UpdateModel();
}

} // namespace varno
