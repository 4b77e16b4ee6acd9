#pragma once

// The numbers and records that pass between the game and the native UDP library, laid out as that has them.

#include <cstdint>

namespace varno {

enum class StartupResult : int32_t {
    RAKNET_STARTED,
    RAKNET_ALREADY_STARTED,
    INVALID_SOCKET_DESCRIPTORS,
    INVALID_MAX_CONNECTIONS,
    SOCKET_FAMILY_NOT_SUPPORTED,
    SOCKET_PORT_ALREADY_IN_USE,
    SOCKET_FAILED_TO_BIND,
    SOCKET_FAILED_TEST_SEND,
    PORT_CANNOT_BE_ZERO,
    FAILED_TO_CREATE_NETWORK_THREAD,
    COULD_NOT_GENERATE_GUID,
    STARTUP_OTHER_FAILURE
};

enum class ConnectionAttemptResult : int32_t {
    CONNECTION_ATTEMPT_STARTED,
    INVALID_PARAMETER,
    CANNOT_RESOLVE_DOMAIN_NAME,
    ALREADY_CONNECTED_TO_ENDPOINT,
    CONNECTION_ATTEMPT_ALREADY_IN_PROGRESS,
    SECURITY_INITIALIZATION_FAILED
};

enum class ConnectionState : int32_t {
    IS_PENDING,
    IS_CONNECTING,
    IS_CONNECTED,
    IS_DISCONNECTING,
    IS_SILENTLY_DISCONNECTING,
    IS_DISCONNECTED,
    IS_NOT_CONNECTED
};

struct _Rak_Settings_t {
    uint32_t packetSwapPoolSize = 0;
    uint32_t maxNumberOfPeers = 0;
};

// A datagram, or a notice about a connection.
struct _Packet_t {
    uint64_t guid = 0; // of the other side
    const char* source_ip = nullptr;
    uint16_t source_port = 0;
    uint8_t control_cmd = 0; // its first byte
    uint32_t length = 0;     // of the rest
    const uint8_t* data = nullptr;
};

struct _Packet_Node_t {
    const _Packet_t* pPacket = nullptr; // may be null
    const _Packet_Node_t* pNext = nullptr;
};

struct _Packet_List_t {
    const _Packet_t* const* ppPktList = nullptr;
    int32_t amount = 0;
};

} // namespace varno
