#pragma once

// Tells the server, once in a game frame, where the players are that this device simulates and what they did. Who had
// no event in a frame is not mentioned, and a frame without events sends nothing. The battle's clock drives it.

#include "core/Singleton.h"
#include "game/commands/JovUsercmdWrap.h"
#include "game/commands/UnackedUploads.h"
#include "protocol/Messages.h"
#include "protocol/Upload.h"

#include <array>
#include <optional>

namespace varno {

class JovAbstractPlayer;
class JovClientEvent;

class JovUsercmdGenerator final : public Singleton<JovUsercmdGenerator>, public UnackedUploads {
public:
    // The steps of one game frame, in their order. The simulation runs between the third and the fourth.
    void BeginFrame() { Clear(); }
    void ParseCmdFromClientEvent(const JovClientEvent& e);
    void FillMovementCmd();
    void EndFrame();
    void Flush();

    // Drops the commands of the frame.
    void Clear();

private:
    using Collectors = std::vector<Lent<JovUsercmdWrap>>; // in the order in which their players came

    void UnInit() override;

    static JovUsercmdWrap& CollectorOf(uint8_t objID, Collectors& among);
    bool PostCollectionsOfNetworkCommand(const JovUsercmdWrap& collector, z_ClientSyncSnapshot& record);
    void PackVehicles(z_ClientSyncSnapshot& record);
    bool PackCommands(const JovUsercmdWrap& collector, const JovUserCommand& movement, z_ClientSyncSnapshot& record);
    void Upload(std::span<const z_ClientSyncSnapshot> records);

    Collectors m_collectors;
    Collectors m_mergeCollectors;
    // By object id, the posture that the server was told last.
    std::array<std::optional<fb::CMDType>, 256> m_lastMovementStateTbl;
    // Filled anew for each upload; they keep their room.
    std::vector<z_ClientSyncSnapshot> m_records;
    std::vector<Ref<JovAbstractPlayer>> m_vehicles;
};

} // namespace varno
