/*
 * Carries local events from the moment they are submitted to the game frame that uses them.
 * Submissions gather in one waiting list; PushLocalEvents moves that list into a ring of frame
 * slots, and the later steps walk the slot of the same frame number. Pushing therefore comes
 * first: a slot that bears another frame's number is passed over.
 */
#include "game/commands/JovLocalEventService.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/object/Objects.h"
#include "game/commands/JovUsercmdGenerator.h"
#include "game/utility/Fighters.h"
#include "net/session/SessionHooks.h"

#include <array>

namespace varno {

namespace {

struct JovClientEventWrap {
    int32_t frameID = 0;
    std::vector<Lent<JovClientEvent>> eventList;
};

std::vector<Lent<JovClientEvent>> s_eventCollectList;
std::array<JovClientEventWrap, JovLocalEventService::c_window_size> s_eventWindow;

// Frames that lie 32 apart share a slot: 38 and 70 both land in slot 6. The unsigned cast keeps a
// negative number in range, so -1 gives slot 31.
JovClientEventWrap& SlotOfFrame(int32_t frameNo) {
    return s_eventWindow[static_cast<uint32_t>(frameNo) % s_eventWindow.size()];
}

// An event that fails does not cost the others their frame.
template<class Handle> void ForEventsOfFrame(int32_t frameNo, const Handle& handle) {
    const JovClientEventWrap& slot = SlotOfFrame(frameNo);
    // Once frame 70 has taken the slot, a late call for frame 38 does nothing.
    if (slot.frameID != frameNo) return;
    for (const Lent<JovClientEvent>& e : slot.eventList) Objects::Guard(nullptr, "local event", [&] { handle(*e); });
}

} // namespace

void JovLocalEventService::SubmitLocalEvent(const JovAbstractPlayer& ent, Lent<JovClientEvent> e) {
    if (!e || Hooks<SessionHooks>().IsGameEnd()) return;
    const int32_t uid = ent.IsVehicle() ? JovUtility::GetVehicleDriver(ent.entityUid) : ent.entityUid;
    const uint8_t objID = JovPlayerManager::instance().GetPlayerObjIDFromUId(uid);
    if (!JovUtility::IsUnderHostSupervisior(objID)) return;
    // ApplyLocalEvents and the command generator find the player by this id alone, so it must be
    // set before the event is queued.
    e->Set(QueuedArgs::objID, objID);
    SubmitLocalEvent(std::move(e));
}

void JovLocalEventService::SubmitLocalEvent(Lent<JovClientEvent> e) {
    if (e) s_eventCollectList.push_back(std::move(e));
}

void JovLocalEventService::PushLocalEvents(int32_t frameNo) {
    JovClientEventWrap& slot = SlotOfFrame(frameNo);
    slot.frameID = frameNo;
    // Events still left from the slot's former frame are dropped here. The new ones keep the order
    // of submission.
    slot.eventList.clear();
    slot.eventList.reserve(32);
    for (Lent<JovClientEvent>& e : s_eventCollectList) slot.eventList.push_back(std::move(e));
    s_eventCollectList.clear();
}

void JovLocalEventService::ApplyLocalEvents(int32_t frameNo) {
    // What gets submitted while these are handled goes to the waiting list, not to the list being
    // walked.
    ForEventsOfFrame(frameNo, [](JovClientEvent& e) {
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayerByObjID(e.Get(QueuedArgs::objID));
        if (player && player->isValid()) player->playerEntity()->ProcessEvent(e);
    });
}

void JovLocalEventService::ParseLocalEvents2NetworkCmds(int32_t frameNo) {
    ForEventsOfFrame(frameNo, [](JovClientEvent& e) { JovUsercmdGenerator::instance().ParseCmdFromClientEvent(e); });
}

void JovLocalEventService::ReleaseLocalEvents(int32_t frameNo) {
    JovClientEventWrap& slot = SlotOfFrame(frameNo);
    // Leaves the slot alone when a later frame has already taken it.
    if (slot.frameID == frameNo) slot.eventList.clear();
}

// Empties only the waiting list; events already pushed stay in their slots.
void JovLocalEventService::Clear() { s_eventCollectList.clear(); }

} // namespace varno
