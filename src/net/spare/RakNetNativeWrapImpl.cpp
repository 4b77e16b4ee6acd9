#include "net/spare/IRakNetWrapper.h"
#include "net/spare/NativeLibrary.h"

namespace varno {

namespace {

// Each operation has the name of its entry point.
class LoadedWrapper final : public IRakNetWrapper {
    void RkN_Initialize() override { library.Call(__func__); }
    void RkN_Initialize2(const _Rak_Settings_t* settings) override { library.Call(__func__, settings); }
    int32_t RkN_CreatePeer() override { return library.Call<int32_t>(__func__); }
    StartupResult RkN_Startup(int32_t handle, const char* ip, uint16_t port, uint32_t maxConnections) override {
        return library.Call<StartupResult>(__func__, handle, ip, port, maxConnections);
    }
    void RkN_ReleaseClient(int32_t handle) override { library.Call(__func__, handle); }
    const _Packet_t* RkN_Receive(int32_t handle) override { return library.Call<const _Packet_t*>(__func__, handle); }
    uint32_t RkN_Send(int32_t handle, const uint8_t* data, int32_t length, PacketPriority priority,
                      PacketReliability reliability, int8_t orderingChannel, uint64_t guid, int32_t broadcast,
                      int32_t forceReceiptNumber) override {
        return library.Call<uint32_t>(__func__, handle, data, length, priority, reliability, orderingChannel, guid,
                                      broadcast, forceReceiptNumber);
    }
    void RkN_Shutdown(int32_t handle, int32_t blockDuration, uint8_t orderingChannel,
                      PacketPriority priority) override {
        library.Call(__func__, handle, blockDuration, orderingChannel, priority);
    }
    void RkN_CloseConnection(int32_t handle, uint64_t guid, int32_t sendDisconnectionNotification,
                             uint8_t orderingChannel, PacketPriority priority) override {
        library.Call(__func__, handle, guid, sendDisconnectionNotification, orderingChannel, priority);
    }
    void RkN_SetMaximumIncomingConnections(int32_t handle, uint16_t numberAllowed) override {
        library.Call(__func__, handle, numberAllowed);
    }
    ConnectionAttemptResult RkN_Connect(int32_t handle, const char* host, uint16_t port, uint32_t attempts,
                                        uint32_t millisecondsBetween, uint32_t timeoutTime) override {
        return library.Call<ConnectionAttemptResult>(__func__, handle, host, port, attempts, millisecondsBetween,
                                                     timeoutTime);
    }
    void RkN_Broadcast(int32_t handle, const uint8_t* data, int32_t length, PacketPriority priority,
                       PacketReliability reliability, int8_t orderingChannel, const uint64_t* guids, int32_t amount,
                       int32_t forceReceiptNumber) override {
        library.Call(__func__, handle, data, length, priority, reliability, orderingChannel, guids, amount,
                     forceReceiptNumber);
    }
    int32_t RkN_GetAveragePing(int32_t handle, uint64_t guid) override {
        return library.Call<int32_t>(__func__, handle, guid);
    }
    const _Packet_List_t* RkN_ReceiveCycle(int32_t handle, int32_t limit) override {
        return library.Call<const _Packet_List_t*>(__func__, handle, limit);
    }
    const _Packet_Node_t* RkN_ReceiveCycle2(int32_t handle, int32_t limit) override {
        return library.Call<const _Packet_Node_t*>(__func__, handle, limit);
    }
    void RkN_ReleasePacketList(const _Packet_Node_t* list) override { library.Call(__func__, list); }
    void RkN_Uninitialize() override { library.Call(__func__); }
    ConnectionState RkN_GetConnectionState(int32_t handle, uint64_t guid) override {
        return library.Call<ConnectionState>(__func__, handle, guid);
    }
    uint32_t RkN_GetNativeMemoryUsage() override { return library.Call<uint32_t>(__func__); }

    NativeLibrary library{"RakNet"};
};

} // namespace

IRakNetWrapper& RakNetNativeWrapImpl::instance() {
    // Connectors that last to the end of the process still call it then.
    static auto* s_instance = new LoadedWrapper;
    return *s_instance;
}

} // namespace varno
