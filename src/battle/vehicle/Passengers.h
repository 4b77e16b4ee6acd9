#pragma once

// Seats and unseats people as the server's model of a vehicle says.

namespace varno {

class JovVehicle;
class ProxyModelUpdateEvent;
struct FightVehiclePM;

// The owner of one seat has changed.
void OnRecvVehiclePassengers(const ProxyModelUpdateEvent& change);
// The vehicle's direction has come, which is how the server lets the host out of it, from whichever seat.
void OnRecvVehicleLocalPassengers(JovVehicle& vehicle, const FightVehiclePM& record);
// All seats at once, after a time in which no changes were heard.
void SeatPassengers(JovVehicle& vehicle, const FightVehiclePM& record);

} // namespace varno
