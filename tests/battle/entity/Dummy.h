/*
 * Stands in for a player in entity tests, with the real body of a remote player but with parts
 * that only keep a record. The entity manager spawns it, the Create methods supply the parts, and
 * each recording part writes a word into the one string of its Dummy. Tests do something to the
 * entity, then read and empty that string with Asked.
 */
#pragma once

// An entity with a real body, whose parts do nothing but write down what they are asked.

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/player/JovPlayerData.h"
#include "game/commands/JovClientEvent.h"

#include <string>

struct Dummy final : varno::JovAbstractPlayer {
    // The entity belongs to the manager: the Ref that is returned does not keep it alive and turns
    // false once the entity is removed.
    static engine::Ref<Dummy> Spawn(int32_t uid, engine::Vec3 at = {}, engine::Vec3 facing = engine::Forward) {
        const auto entity = varno::JovEntityManager::instance().SpawnEX<Dummy>("Exporter/Common/Character/remoteplayer",
                                                                               uid, at, facing);
        // A known uid gives back the entity that is already there, so the uid must not belong to
        // one of another type.
        return static_cast<Dummy*>(entity.Get());
    }
    varno::ActorEntityWrapper& Body() const { return static_cast<varno::ActorEntityWrapper&>(*playerController()); }
    // Since the last time.
    std::string Asked() { return std::exchange(asked, ""); }

    // Tests set these two directly, and the overrides below report them as the state of the
    // entity.
    varno::EPlayerState state = varno::E_PLAYER_ST_STAND;
    varno::SyncEntityState sync = varno::e_Remote_Entity;
    engine::Vec3 spawnedAt{0};

private:
    struct Activity final : varno::JovAbstractActivity {
        explicit Activity(Dummy& dummy) : JovAbstractActivity(dummy), dummy(dummy) {}
        bool ProcessEvent(varno::JovClientEvent& e) override {
            dummy.asked += "event ";
            // The event is written down before this choice. True is returned for the spawn alone,
            // so other events are left for the objects that the entity owns.
            if (e.eventID != varno::e_event_entity_spawn) return false;
            dummy.spawnedAt = e.Get(varno::EntitySpawnArgs::pos);
            return true;
        }
        void Tick(float) override { dummy.asked += "tick "; }
        void FrameTick(float) override { dummy.asked += "frame "; }
        void LoadSnapshot(const varno::JovSnapShotData&) override { dummy.asked += "load "; }
        void SetInitalSnapShot(bool) override { dummy.asked += "afresh "; }
        Dummy& dummy;
    };
    struct Targeting final : varno::JovAbstractEntityTargeting {
        explicit Targeting(Dummy& dummy) : JovAbstractEntityTargeting(dummy), dummy(dummy) {}
        // The two overloads leave different words, which shows by which way a shot came.
        void UpdateTargets() override { dummy.asked += "aim "; }
        void UpdateTargets(const varno::JovShootRay&) override { dummy.asked += "ray "; }
        void targets(varno::TargetList&) override {}
        void Clear() override {}
        Dummy& dummy;
    };

    varno::EPlayerState playerState() const override { return state; }
    varno::SyncEntityState syncState() const override { return sync; }
    engine::Ref<varno::JovEntityWrapper> CreateEntityWrapper() override {
        // The wrapper comes with the prefab and is not made here; it has to learn its entity
        // before it is handed on.
        const auto body = cachedTrans()->Get<varno::JovEntityWrapper>();
        body->SetEntity(*this);
        return body;
    }
    std::unique_ptr<varno::JovAbstractEntityDataSheet> CreateDataSheet() override {
        return std::make_unique<varno::JovPlayerData>(*this);
    }
    std::unique_ptr<varno::JovAbstractActivity> CreateActivity() override { return std::make_unique<Activity>(*this); }
    std::unique_ptr<varno::JovAbstractEntityTargeting> CreateTargeting() override {
        return std::make_unique<Targeting>(*this);
    }

    std::string asked;
};
