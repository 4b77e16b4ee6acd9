/*
 * Declares the entity through which the rest of the battle deals with cars and titans alike. The
 * base class asks the private Create overrides for the parts, and the public state setters pass
 * changes on to the activity, the controller or the body. One class serves both kinds; isTitan
 * tells them apart.
 */
#pragma once

// A car, a motorcycle or a titan, as an entity. It has no figure: its body is what is seen.

#include "battle/entity/JovAbstractPlayer.h"

namespace varno {

class JovVehicleActivity;

class JovVehicle final : public JovAbstractPlayer {
public:
    // None for anybody else.
    static JovVehicle* Of(const Ref<JovPlayerHandle>& handle);

    EEntityType entityType() const override { return isTitan ? E_ENT_TYPE_TITAN : E_ENT_TYPE_VEHICLE; }
    EZevavCallerIdentity GetIdentity() const override;
    // Hides the cast to the concrete activity, which must exist when this is called.
    JovVehicleActivity& activity() const;

    EVehicleState vehicleState() const override { return m_entityState; }
    void SetVehicleState(EVehicleState state) override;
    SyncEntityState syncState() const override { return _syncState; }
    void SetSyncState(SyncEntityState state) override;
    void SetInAOI(bool inside) override;
    bool NeedSaveSnapshot() const override;

    void Attach(GameObject* trans, const EntityAttachableData* attachData) override;

private:
    Ref<JovEntityWrapper> CreateEntityWrapper() override;
    std::unique_ptr<JovAbstractEntityDataSheet> CreateDataSheet() override;
    std::unique_ptr<JovAbstractActivity> CreateActivity() override;
    std::unique_ptr<JovAbstractEntityTargeting> CreateTargeting() override;
    std::unique_ptr<JovAbstractWeaponSystem> CreateWeaponSystem(const EntityAttachableData* attachData) override;
    std::unique_ptr<JovAbstractAttachPoint> CreateEntityAttachPoint() override;
    void CreateColliders() override;
    void PostAttach() override;

    void RegisterColliders() const;
    void MountWeapons(const EntityAttachableData& attachData);

    // False until Attach gets a body with its data, so entityType says vehicle up to then.
    bool isTitan = false;
    SyncEntityState _syncState = e_Unname_Entity;
    // Still NONE when the first state arrives, by which SetVehicleState knows a wreck that
    // exploded earlier.
    EVehicleState m_entityState = E_VEHICLE_ST_NONE;
};

} // namespace varno
