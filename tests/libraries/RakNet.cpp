/*
 * Answers the RakNet calls from one shared UdpStandIn. What the caller does is counted or stored
 * there, and its flags decide how starting and connecting turn out. Bytes put into `waiting` come
 * out one packet for each receiving call, in order, and the caller gives each list back for
 * release.
 */
#include "StandIns.h"

using namespace varno;

UdpStandIn& TheUdpStandIn() {
    // Made at the first call and kept until the program ends, so what one test leaves in it is
    // there for the next.
    static UdpStandIn standIn;
    return standIn;
}

namespace {

// Its first node is without a packet, as the library's may be.
struct PacketList : _Packet_Node_t {
    std::vector<uint8_t> bytes;
    _Packet_t packet;
    // Points into its own object, so a PacketList must not be copied or moved once it is made.
    _Packet_Node_t second{&packet, nullptr};
};

} // namespace

extern "C" {

void RkN_Initialize2(const _Rak_Settings_t*) { ++TheUdpStandIn().initialisations; }
// The handle is the number of peers before the call, so the first one gets 0.
int32_t RkN_CreatePeer() { return TheUdpStandIn().peers++; }
void RkN_ReleaseClient(int32_t) { --TheUdpStandIn().peers; }
void RkN_Shutdown(int32_t, int32_t, uint8_t, PacketPriority) { TheUdpStandIn().waiting.clear(); }
int32_t RkN_GetAveragePing(int32_t, uint64_t) { return 4000; }

StartupResult RkN_Startup(int32_t, const char*, uint16_t, uint32_t) {
    return TheUdpStandIn().refusesToStart ? StartupResult::SOCKET_FAILED_TO_BIND : StartupResult::RAKNET_STARTED;
}

ConnectionAttemptResult RkN_Connect(int32_t, const char* host, uint16_t port, uint32_t, uint32_t, uint32_t) {
    TheUdpStandIn().dialled.push_back(std::string(host) + ":" + std::to_string(port));
    return ConnectionAttemptResult::CONNECTION_ATTEMPT_STARTED;
}

ConnectionState RkN_GetConnectionState(int32_t, uint64_t) {
    return TheUdpStandIn().connected ? ConnectionState::IS_CONNECTED : ConnectionState::IS_DISCONNECTING;
}

void RkN_CloseConnection(int32_t, uint64_t, int32_t, uint8_t, PacketPriority) {
    constexpr uint8_t disconnected = 21;
    TheUdpStandIn().connected = false;
    // The caller learns of the end from the next packet he receives, which has a control byte and
    // no data.
    TheUdpStandIn().waiting.push_back({disconnected});
}

uint32_t RkN_Send(int32_t, const uint8_t* data, int32_t length, PacketPriority priority, PacketReliability reliability,
                  int8_t, uint64_t, int32_t, int32_t) {
    TheUdpStandIn().sent.push_back({{data, data + length}, {priority, reliability}});
    return 1;
}

const _Packet_Node_t* RkN_ReceiveCycle2(int32_t, int32_t) {
    UdpStandIn& standIn = TheUdpStandIn();
    if (standIn.waiting.empty()) return nullptr;
    auto* list = new PacketList;
    // Moved in before the packet is filled, since its data points into these bytes. An entry needs
    // at least its control byte: {5, 1, 2} becomes command 5 with a length of 2.
    list->bytes = std::move(standIn.waiting.front());
    standIn.waiting.pop_front();
    list->packet = {.guid = UdpStandIn::server,
                    .control_cmd = list->bytes[0],
                    .length = static_cast<uint32_t>(list->bytes.size() - 1),
                    .data = list->bytes.data() + 1};
    list->pNext = &list->second;
    ++standIn.listsOut;
    return list;
}

void RkN_ReleasePacketList(const _Packet_Node_t* list) {
    // The list must be the first node that RkN_ReceiveCycle2 returned, as only that is the start
    // of a PacketList.
    delete static_cast<const PacketList*>(list);
    --TheUdpStandIn().listsOut;
}
}
