#include "practice/match/Commands.h"
#include "practice/match/Rules.h"

namespace practice {

namespace {

using fb::DoorStatus;

bool IsOpen(const Match& match, int32_t uid) {
    const int32_t* status = match.scene.doors.Find(uid);
    return status && *status != static_cast<int32_t>(DoorStatus::CLOSE) &&
           *status != static_cast<int32_t>(DoorStatus::SKILL_CLOSE);
}

void Turn(Match& match, int32_t uid, DoorStatus status) {
    match.scene.doors[uid] = static_cast<int32_t>(status);
    match.news.OfScene(match.scene.doors);
}

void ToggleDoor(Match& match, Fighter& sender, const fb::CMD_TOGGLE_DOOR_Data& command) {
    // The server does not know those upstairs, only that no map has so many.
    constexpr size_t mostDoors = 10'000;
    const IntMap& doors = match.scene.doors;
    const DoorStatus status = command.ToggleStatus();
    if (!sender.CanAct() || status < DoorStatus::MIN || status > DoorStatus::MAX) return;
    if (doors.Count() >= mostDoors && !doors.Contains(command.Uid())) return;
    Turn(match, command.Uid(), status);
}

// Like the bots of a client, those whom the server moves open what is closed, and leave it open.
void OpenDoorsOnTheWay(Match& match) {
    for (const auto& [uid, fighter] : match.fighters) {
        if (!fighter.stroller || !fighter.CanAct()) continue;
        const std::optional<House::Door> door = fighter.stroller->DoorAhead();
        if (door && !IsOpen(match, door->uid))
            Turn(match, door->uid, door->isMetOutside ? DoorStatus::OPEN_OUT : DoorStatus::OPEN_IN);
    }
}

} // namespace

void RuleDoors(Match& match) {
    OnCommand(match, fb::CMDType::TOGGLE_DOOR, ToggleDoor);
    match.ticked.Add(&match, [&match](float) { OpenDoorsOnTheWay(match); });
}

} // namespace practice
