#include "practice/match/Commands.h"
#include "practice/match/Rules.h"

namespace practice {

namespace {

void ToggleDoor(Match& match, Fighter& sender, const fb::CMD_TOGGLE_DOOR_Data& command) {
    // The server does not know which doors there are, only that no map has so many.
    constexpr size_t mostDoors = 10'000;
    IntMap& doors = match.scene.doors;
    const fb::DoorStatus status = command.ToggleStatus();
    if (!sender.CanAct() || status < fb::DoorStatus::MIN || status > fb::DoorStatus::MAX) return;
    if (doors.Count() >= mostDoors && !doors.Contains(command.Uid())) return;
    doors[command.Uid()] = static_cast<int32_t>(status);
    match.news.OfScene(doors);
}

} // namespace

void RuleDoors(Match& match) { OnCommand(match, fb::CMDType::TOGGLE_DOOR, ToggleDoor); }

} // namespace practice
