#pragma once

// The entry points of the native UDP library. By itself this class answers as if there were no such library; a game
// that wants the real one says so before it makes its first connector:
//
//     RakNetNativeHelper::gNativeHelper = &RakNetNativeWrapImpl::instance();

#include "net/link/TransportOptions.h"
#include "net/spare/RakNetTypes.h"

namespace varno {

// Truth values are 32 bits wide here. Texts and buffers need last only for the call.
class IRakNetWrapper {
public:
    virtual ~IRakNetWrapper() = default;

    virtual void RkN_Initialize() {}
    virtual void RkN_Initialize2(const _Rak_Settings_t* settings) {}
    virtual int32_t RkN_CreatePeer() { return -1; }
    virtual StartupResult RkN_Startup(int32_t handle, const char* ip, uint16_t port, uint32_t maxConnections) {
        return StartupResult::STARTUP_OTHER_FAILURE;
    }
    virtual void RkN_ReleaseClient(int32_t handle) {}
    virtual const _Packet_t* RkN_Receive(int32_t handle) { return nullptr; }
    virtual uint32_t RkN_Send(int32_t handle, const uint8_t* data, int32_t length, PacketPriority priority,
                              PacketReliability reliability, int8_t orderingChannel, uint64_t guid, int32_t broadcast,
                              int32_t forceReceiptNumber) {
        return 0;
    }
    virtual void RkN_Shutdown(int32_t handle, int32_t blockDuration, uint8_t orderingChannel, PacketPriority priority) {
    }
    virtual void RkN_CloseConnection(int32_t handle, uint64_t guid, int32_t sendDisconnectionNotification,
                                     uint8_t orderingChannel, PacketPriority priority) {}
    virtual void RkN_SetMaximumIncomingConnections(int32_t handle, uint16_t numberAllowed) {}
    virtual ConnectionAttemptResult RkN_Connect(int32_t handle, const char* host, uint16_t port, uint32_t attempts,
                                                uint32_t millisecondsBetween, uint32_t timeoutTime) {
        return ConnectionAttemptResult::INVALID_PARAMETER;
    }
    virtual void RkN_Broadcast(int32_t handle, const uint8_t* data, int32_t length, PacketPriority priority,
                               PacketReliability reliability, int8_t orderingChannel, const uint64_t* guids,
                               int32_t amount, int32_t forceReceiptNumber) {}
    virtual int32_t RkN_GetAveragePing(int32_t handle, uint64_t guid) { return 1000; }
    virtual const _Packet_List_t* RkN_ReceiveCycle(int32_t handle, int32_t limit) { return nullptr; }
    virtual const _Packet_Node_t* RkN_ReceiveCycle2(int32_t handle, int32_t limit) { return nullptr; }
    virtual void RkN_ReleasePacketList(const _Packet_Node_t* list) {}
    virtual void RkN_Uninitialize() {}
    virtual ConnectionState RkN_GetConnectionState(int32_t handle, uint64_t guid) {
        return ConnectionState::IS_NOT_CONNECTED;
    }
    virtual uint32_t RkN_GetNativeMemoryUsage() { return 0; }
};

struct RakNetNativeHelper {
    static inline IRakNetWrapper* gNativeHelper = nullptr;

    // The one that is installed, or else one without a library.
    static IRakNetWrapper& Native() {
        static IRakNetWrapper none;
        return gNativeHelper ? *gNativeHelper : none;
    }
};

struct RakNetNativeWrapImpl {
    // Calls the library, which is loaded then. Throws when it is not there.
    static IRakNetWrapper& instance();
};

} // namespace varno
