#include "proxymodel/ProxyModelManager.h"

#include "engine/base/Log.h"
#include "protocol/ParseMessage.h"

#include "common_protocol_generated.h"
#include "proxy_model.pb.h"

namespace varno {

void ProxyModelManager::HandleMessage(uint16_t channel, std::string_view payload) {
    if (channel == static_cast<uint16_t>(common_fb::Channel::E_PM_DATA)) Handle<common_pb::PMsDTO>(payload);
    if (channel == static_cast<uint16_t>(common_fb::Channel::E_PM_UPDATE)) Handle<common_pb::PMUpdatesDTO>(payload);
}

template<class Message> void ProxyModelManager::Handle(std::string_view payload) {
    if (payload.empty()) return Log::Error("a message to the mirrored models is empty");
    // A change of a field or two needs no memory but this.
    alignas(std::max_align_t) char room[4096];
    google::protobuf::ArenaOptions options;
    options.initial_block = room;
    options.initial_block_size = sizeof room;
    google::protobuf::Arena arena(options);
    auto& message = *google::protobuf::Arena::CreateMessage<Message>(&arena);
    if (!ParsePassingMessage(payload, message)) return;
    for (ProxyModelHandlerBase* handler : pmHandlers) {
        try {
            handler->handlerUpdateMessage(message);
        } catch (const std::exception& error) {
            Log::Error("the rest of a message to the mirrored models is lost: {}", error.what());
        }
    }
}

void ProxyModelManager::ClearHandlers() {
    for (ProxyModelHandlerBase* handler : pmHandlers) {
        for (auto& [id, listener] : handler->eventHandlers) listener.Clear();
    }
}

} // namespace varno
