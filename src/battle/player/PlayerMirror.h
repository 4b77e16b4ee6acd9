#pragma once

// For as long as it lives, what the server changes in the models of the battle is copied into the entities, and what
// the HUD shows of it is told on the event bus. A change about somebody who is not there does nothing.

#include "core/events/Subscriptions.h"
#include "protocol/ProxyModelIndex.h"

namespace varno {

class JovAbstractPlayer;
class JovVehicle;
struct FightVehiclePM;
struct RemoteFightPlayerPM;

class PlayerMirror final : public Trackable {
public:
    PlayerMirror();

    // After a time in which no changes were heard.
    static void CatchUp(JovAbstractPlayer& person, const RemoteFightPlayerPM& model);
    static void CatchUp(JovVehicle& vehicle, const FightVehiclePM& model);

private:
    void ListenToHost();
    void ListenToPeople();
    void ListenToVehicles();

    void Listen(ProxyModelIndex::Id field, void (*apply)(JovAbstractPlayer&, const RemoteFightPlayerPM&));
    void Listen(ProxyModelIndex::Id field, void (*apply)(JovVehicle&, const FightVehiclePM&));

    Subscriptions subscriptions;
};

} // namespace varno
