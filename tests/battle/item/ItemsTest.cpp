// Items by themselves: their kinds, their owner, and what accessories make of a firearm.
#include "battle/item/ItemDataManager.h"

#include "battle/item/ItemSpawnWrapper.h"
#include "battle/item/ItemSprites.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/accessory/JovWeaponComponentBaseView.h"
#include "battle/item/accessory/JovWeaponSightCtrl.h"
#include "battle/item/data/JovAmmoData.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/item/loot/JovPackageBase.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/settings/SettingManager.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "engine/physics/Physics.h"
#include "game/Install.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/JovWeaponCamera.h"

#include "support/Frames.h"
#include "support/SampleData.h"

#include "titan_generated.h"
#include "varno_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

// Works on the items without a match: the tests call the manager directly and look at the ground
// through the physics, as LyingAt does.
struct Items : testing::Test {
    static constexpr int32_t cartridges = 11004, vest = 12011, rifle = 13001, silencer = 14002, scope = 14005,
                             magazine = 14006, grip = 14007, bandage = 15001, belongings = 16001, crate = 16002;

    static ItemDataManager& All() { return ItemDataManager::instance(); }
    static GameObject& ModelOf(const Ref<ItemEntity>& item) { return item->mWrapper->Object(); }
    // The uids that a player would find there.
    static std::vector<int32_t> LyingAt(Vec3 place) {
        std::vector<int32_t> uids;
        // The search takes each collider by itself, so an item that could be hit by two would be
        // listed twice.
        for (const auto& collider : Physics::FindInSphere(place, 1, Layers::Mask({"PickableItem"}))) {
            uids.push_back(collider->Object().Get<ItemSpawnWrapper>()->uid);
        }
        return uids;
    }
    // Writes down what the server says lies there. No item comes of it until the manager compares
    // the ground with these records.
    static void Record(int32_t uid, int32_t rid, int32_t count, Vec3 pos) {
        Models().FightScenePM()->spawnItems[uid] = MakeShared<SpawnItemPM>(uid, rid, count, pos);
    }
    static Ref<JovWeaponComponentBase> Mount(JovBaseHotWeapon& firearm, int32_t rid) {
        const auto accessory = ItemAs<JovWeaponComponentBase>(All().GetFromRecycleRid(rid));
        firearm.AttachComponent(*accessory);
        return accessory;
    }

    const Vec3 here{10, 0, 10}, there{50, 0, 10};
};

using testing::ElementsAre, testing::IsEmpty;

TEST_F(Items, EveryRowCanLieOnTheGroundAndBeFoundThere) {
    const StaticDataManager& tables = StaticDataManager::instance();
    int32_t uid = 0;
    const auto layAll = [&](const auto& rows, ItemDataManager::E_TYPE kind) {
        for (const auto& [rid, row] : rows) {
            // The uid also sets the place, 10 metres from the one before, so a search of 1 metre
            // finds a single item.
            const Vec3 place(static_cast<float>(++uid) * 10, 0, 0);
            // In a lambda this ends only the call at hand: the rest of its table is skipped, and
            // the next table is still tried.
            ASSERT_TRUE(All().PutOnGround({.uid = uid, .rid = rid, .count = 1, .pos = place})) << rid;
            EXPECT_THAT(LyingAt(place), ElementsAre(uid)) << rid;
            EXPECT_EQ(All().GetItemTypeFromRid(rid), kind) << rid;
            EXPECT_NE(All().GetItem(rid)->msName, "") << rid;
            EXPECT_TRUE(UISpriteUtility::GetItemIconSprite(rid)) << rid;
        }
    };
    layAll(tables.GetFirearmsMap(), ItemDataManager::E_WEAPON);
    layAll(tables.GetTFPilotFirearmMap(), ItemDataManager::E_WEAPON);
    layAll(tables.GetFirearmsAccessoriesMap(), ItemDataManager::E_WEAPON_COMPONENT);
    layAll(tables.GetBulletMap(), ItemDataManager::E_AMMO);
    layAll(tables.GetSupplyMap(), ItemDataManager::E_SUPPLY);
    layAll(tables.GetEquipmentMap(), ItemDataManager::E_EQUIPMENT);
    layAll(tables.GetPackageMap(), ItemDataManager::E_PACKAGE);
    layAll(tables.GetGrenadeMap(), ItemDataManager::E_GRENADE);
    // Rows of this table stand for a piece of equipment, and asking for their id gives the item of
    // that other row.
    for (const auto& [rid, row] : tables.GetTFEquipedMap()) EXPECT_EQ(All().GetItem(rid)->mRId, row->EquipmentRid());

    LogCapture log;
    EXPECT_FALSE(All().SpawnItem(999, 4711, 1));
    EXPECT_EQ(log.Lines().at(0).text, "4711 is not In StaticData");
}

TEST_F(Items, NamesFollowTheLanguage) {
    InstallGame();
    const std::string english = All().GetItem(bandage)->msName;
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::German, false);
    // The same id is asked for again: the name must come in the new language, not from what was
    // made before the change.
    EXPECT_NE(All().GetItem(bandage)->msName, english);
    EXPECT_EQ(All().GetItem(bandage)->msName, All().GetData(bandage)->msName);
}

TEST_F(Items, WhatIsPutAsideStandsForTheNextOfItsKindAndOnlyForOne) {
    const Ref<ItemEntity> box = All().SpawnItem(1, cartridges, 30, here);
    All().RecycleRid(box);
    // Put aside twice on purpose. Were the box kept twice, it would be handed out for the request
    // below and once more for the twin, and two items on the ground would be one object.
    All().RecycleRid(box);
    EXPECT_FALSE(All().GetItemEntity(1));
    EXPECT_THAT(LyingAt(here), IsEmpty());

    EXPECT_NE(All().GetFromRecycleRid(bandage, 2, 1, here), box);
    EXPECT_EQ(All().GetFromRecycleRid(cartridges, 3, 7, there), box);
    EXPECT_EQ(box->miCount, 7);
    EXPECT_THAT(LyingAt(there), ElementsAre(3));

    // A second one under the same uid never takes the first one's entry with it.
    const Ref<ItemEntity> twin = All().GetFromRecycleRid(cartridges, 3, 1, here);
    EXPECT_NE(twin, box);
    All().RecycleRid(twin);
    EXPECT_EQ(All().GetItemEntity(3), box);
}

TEST_F(Items, AWeaponKeepsItsUidUntilItIsDeleted) {
    const Ref<ItemEntity> weapon = All().PutOnGround({.uid = 5, .rid = rifle, .count = 1, .pos = here});
    All().TakeOffGround(weapon);
    EXPECT_THAT(LyingAt(here), IsEmpty());
    // Off the ground, the weapon is still listed, so laying uid 5 down again gives the same object
    // and not a new one.
    EXPECT_EQ(All().GetItemEntity(5), weapon);
    EXPECT_EQ(All().PutOnGround({.uid = 5, .rid = rifle, .count = 1, .pos = there}), weapon);
    EXPECT_THAT(LyingAt(there), ElementsAre(5));

    All().Delete(5);
    // What is destroyed goes with the frame. After it even the reference held here is empty, and
    // nothing is left to be had under the uid.
    RunFor(0.1);
    EXPECT_FALSE(weapon);
    EXPECT_FALSE(All().GetFromRecycleUid(5, here));
    EXPECT_THAT(LyingAt(there), IsEmpty());
}

TEST_F(Items, TheMapsPlacesHoldTheirItemsAndTheAmmunitionAroundThem) {
    GameObject& root = GameObject::Create("Items");
    GameObject& house = GameObject::Create("House");
    // The root sleeps while the places are filled in, so that they are complete when it wakes.
    root.SetActive(false);
    root.Add<ItemSpawnManager>().mItemCtx = {{0, &house, there}, {1, &house, here}, {1, &root, there}};
    root.SetActive(true);
    // A place written under 0 is not given out, as if it weren't there.
    EXPECT_FALSE(All().GetSpawnItemCtx(0));

    // Two places are given under 1. No position is passed, and the earlier place, under the house,
    // decides.
    const Ref<ItemEntity> armour = All().SpawnItem(1, vest, 1);
    EXPECT_EQ(ModelOf(armour).Position(), here);
    All().SpawnBullet(std::array{2, 3}, rifle, here, &house);
    const auto* ammo = All().GetData<JovAmmoData>(All().GetItemEntity(3)->miRid);
    EXPECT_EQ(ammo->meAmmoType, All().GetData<JovWeaponData>(rifle)->meAmmo1Type);
    EXPECT_EQ(All().GetItemEntity(3)->miCount, ammo->miMaxClip);
    EXPECT_LE(glm::distance(ModelOf(All().GetItemEntity(3)).Position(), here), 2);

    // Dropped far from the house, it is seen though the house is not.
    All().RecycleRid(armour);
    house.SetActive(false);
    EXPECT_THAT(LyingAt(here), IsEmpty());
    // The armour used again lay under the house before. It must leave that parent, or it would be
    // hidden with it.
    All().GetFromRecycleRid(vest, 4, 1, there);
    EXPECT_THAT(LyingAt(there), ElementsAre(4));
}

TEST_F(Items, AfterALostLinkTheGroundIsAsTheServerHasIt) {
    const Vec3 far{90, 0, 10};
    // Against the records below, 1 and 2 no longer lie there, 3 has fewer left, 4 was taken up and
    // lies elsewhere, 5 is new and 6 is of no known kind.
    All().SpawnItem(1, rifle, 1, here);
    All().SpawnItem(2, bandage, 1, here);
    All().SpawnItem(3, cartridges, 30, here);
    All().TakeOffGround(All().SpawnItem(4, rifle, 1, here));
    Record(3, cartridges, 12, here);
    Record(4, rifle, 1, there);
    Record(5, rifle, 1, far);
    Record(6, 4711, 1, far);

    // The second round finds ground and records in agreement and must change nothing.
    for (int32_t time = 0; time < 2; ++time) {
        All().SyncItemEnitiy();
        EXPECT_THAT(LyingAt(here), ElementsAre(3));
        EXPECT_EQ(All().GetItemEntity(3)->miCount, 12);
        EXPECT_THAT(LyingAt(there), ElementsAre(4));
        EXPECT_THAT(LyingAt(far), ElementsAre(5));
    }
    EXPECT_TRUE(All().GetItemEntity(1)) << "somebody carries it";
}

TEST_F(Items, ACrateFloatsDownAndAParcelThatIsReusedStopsFalling) {
    const auto air = ItemAs<JovPackageBase>(All().SpawnItem(1, crate, 1, here));
    const GameObject& parachute = *ModelOf(air).Child("jiangluosan");
    air->DropDownPackage(here + Up * 101.0f, here, 10);
    RunFor(5);
    // The fall is even: from 101 to 1 in 10 seconds makes 51 at half time.
    EXPECT_NEAR(ModelOf(air).Position().y, 51, 2);
    EXPECT_TRUE(parachute.Active());
    RunFor(5.5);
    EXPECT_EQ(ModelOf(air).Position(), here + Up);
    EXPECT_FALSE(parachute.Active());
    All().RecycleRid(air);
    All().GetFromRecycleRid(crate, 2, 1, there);
    EXPECT_TRUE(parachute.Active());

    const auto bag = ItemAs<JovPackageBase>(All().SpawnItem(3, belongings, 1, here));
    // With a time of 0 it falls freely: 9.81 / 2 = 4.9 metres in the first second, so 20 becomes
    // about 15.
    bag->DropDownPackage(here + Up * 20.0f, here, 0);
    RunFor(1);
    EXPECT_NEAR(ModelOf(bag).Position().y, 15, 1);
    All().RecycleRid(bag);
    // Taken back in mid-fall. A second later it must not have moved from its new place.
    All().GetFromRecycleRid(belongings, 4, 1, there);
    RunFor(1);
    EXPECT_EQ(ModelOf(bag).Position(), there);
}

TEST_F(Items, AccessoriesAddUpAndGoAgain) {
    SampleData sample;
    // The sums below: 25 rounds and half as many again are 37.5, rounded to 38; two quarters off 2
    // seconds leave 1; 70 + 40 of aim range is held at the firearm's range of 100.
    sample.content.Change("Firearms", R"([{"rid": 13001, "ammoPerMag": 25, "duration": 2, "range": 100, "aimRange": 70,
                                           "fixedAccessories": []}])"_json);
    sample.content.Change("FirearmsAccessories", R"([{"rid": 14002, "effect": 0, "duration": 0.25, "aimRange": 0},
                                                     {"rid": 14005, "aimRange": 40, "duration": 0},
                                                     {"rid": 14006, "ammoPerMag": 0.5, "duration": 0},
                                                     {"rid": 14007, "duration": 0.25, "lateralBase": 3}])"_json);
    sample.Use();
    JovBaseHotWeapon& firearm = *ItemAs<JovBaseHotWeapon>(All().SpawnItem(1, rifle, 1, here));
    for (const int32_t rid : {silencer, scope, magazine, grip}) Mount(firearm, rid);
    JovWeaponAttribute& values = firearm.WeaponAttr();
    // The second pass must start from the firearm's own values; built on the first result the sums
    // would grow: 38 and half as many again would be 57.
    for (int32_t time = 0; time < 2; ++time) {
        values.SetDirty(true);
        values.UpdateAttribute();
        EXPECT_EQ(values.miMaxClip1, 38);
        EXPECT_FLOAT_EQ(values.mfReloadDuration, 1);
        EXPECT_EQ(values.mRecoilX, 0);
        EXPECT_EQ(values.mfLockRange, 100);
        EXPECT_FALSE(values.mbEffect);
    }
    firearm.UnAttachComponentAll();
    // Nothing sets the dirty flag here by hand, so detaching must have done it.
    values.UpdateAttribute();
    EXPECT_EQ(values.miMaxClip1, 25);
    EXPECT_EQ(values.mfLockRange, 70);
    EXPECT_TRUE(values.mbEffect);
}

TEST_F(Items, ASightSitsOnItsMountAndOutlivesTheBodyThatCarriedIt) {
    const auto firearm = ItemAs<JovBaseHotWeapon>(All().SpawnItem(1, rifle, 1, here));
    const Ref<JovWeaponComponentBase> sight = Mount(*firearm, scope);
    EXPECT_EQ(ModelOf(sight).Parent(), firearm->GetView()->mScope);
    EXPECT_TRUE(ModelOf(sight).ActiveInTree());
    EXPECT_FALSE(ModelOf(Mount(*firearm, grip)).Active());
    // Mounted pieces must not be found as loot beside the firearm.
    EXPECT_THAT(LyingAt(here), ElementsAre(1));

    auto& cameras = JovWeaponSightCtrl::instance();
    JovWeaponComponentData& data = *sight->mWeaponComponentData;
    const Ref<JovWeaponCamera> camera = cameras.GetWeaponCamera(data, &ModelOf(firearm));
    EXPECT_EQ(camera->mfFov, 15);
    // Asking again gives the camera made before, and an accessory that isn't a sight has none.
    EXPECT_EQ(cameras.GetWeaponCamera(data, &ModelOf(firearm)), camera);
    EXPECT_FALSE(cameras.GetWeaponCamera(*All().GetData<JovWeaponComponentData>(grip), nullptr));

    // The sight hangs under this model. It must still be there after the model is gone, to be put
    // aside and laid out anew.
    ModelOf(firearm).Destroy();
    RunFor(0.1);
    EXPECT_EQ(cameras.GetWeaponCamera(data, nullptr)->mfFov, 15);
    All().RecycleRid(sight);
    EXPECT_EQ(All().GetFromRecycleRid(scope, 2, 1, there), sight);
    EXPECT_THAT(LyingAt(there), ElementsAre(2));
}

} // namespace
} // namespace varno
