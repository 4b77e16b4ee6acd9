#pragma once

// What the client does when the server says that a titan has a pilot, has none any more, or falls from the sky.

namespace varno {

class JovAbstractPlayer;
class JovVehicle;
struct FightVehiclePM;
struct SpawnContext;

// It begins at the origin, and gets its place when it is called or dropped.
SpawnContext SpawnContextOfTitan(const FightVehiclePM& record);

// Without a pilot its seat has been emptied.
void TitanVehiclePassengers(JovVehicle& titan, const FightVehiclePM& record, JovAbstractPlayer* pilot);
// The same after a time in which no changes were heard, without the staging.
void CatchUpWithTitan(JovVehicle& titan, const FightVehiclePM& record);

void OnAirDropVehicle();
// Its aura and its mark on the maps, for one who has missed its fall.
void SpawnAuraEffect(JovVehicle& titan, const FightVehiclePM& record);

} // namespace varno
