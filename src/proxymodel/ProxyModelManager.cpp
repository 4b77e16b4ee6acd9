/*
 * Parses a packet of whole models or of changes once, then offers the same message to the two
 * handlers in turn. Each handler finds the caches it owns, changes its models and calls the
 * listeners before the next handler has its turn. The free functions lead from an id to the
 * delegate that is called for it, or from a field to its model.
 */
#include "proxymodel/ProxyModelManager.h"

#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/base/LogLimit.h"
#include "protocol/MessageBudget.h"
#include "protocol/ParseMessage.h"
#include "proxymodel/BrokenPush.h"

#include "common_protocol_generated.h"
#include "proxy_model.pb.h"

namespace varno {

void ProxyModelManager::HandleMessage(const Packet& packet) {
    using enum common_fb::Channel;
    if (packet.msgID == ChannelId(E_PM_DATA)) Handle<common_pb::PMsDTO>(packet);
    if (packet.msgID == ChannelId(E_PM_UPDATE)) Handle<common_pb::PMUpdatesDTO>(packet);
}

template<class Message> void ProxyModelManager::Handle(const Packet& packet) {
    const std::span<const uint8_t> payload = packet.sizedData();
    if (payload.empty()) return Log::Error("a message to the mirrored models is empty");
    // Both for the whole message, however many models and attachments it holds.
    const MessageBudget budget;
    const engine::LogLimit fewLines(50);
    // A change of a field or two needs no memory but this.
    alignas(std::max_align_t) char room[4096];
    google::protobuf::ArenaOptions options;
    options.initial_block = room;
    options.initial_block_size = sizeof room;
    // Declared after room, so it is destroyed first: the arena and the message in it live in that
    // buffer, and take more from the heap when 4096 bytes do not suffice. The message ends with
    // this call, so a model must copy what it keeps.
    google::protobuf::Arena arena(options);
    auto& message = *google::protobuf::Arena::CreateMessage<Message>(&arena);
    // What does not parse is dropped here whole, before any handler has changed a model.
    if (!ParsePassingMessage({reinterpret_cast<const char*>(payload.data()), payload.size()}, message)) return;
    for (ProxyModelHandlerBase* handler : pmHandlers) {
        try {
            handler->handlerUpdateMessage(message);
        } catch (const BrokenPush& error) {
            Log::Error("the rest of a message to the mirrored models is lost: {}", error.what());
        } catch (const std::exception& error) {
            Faults::Report("the rest of a message to the mirrored models is lost: {}", error.what());
        }
    }
}

void ProxyModelManager::ClearHandlers() {
    for (ProxyModelHandlerBase* handler : pmHandlers) {
        // Only callbacks go. The listeners themselves stay in the map, so OnChange still finds
        // every id afterwards.
        for (auto& [id, listener] : handler->eventHandlers) listener.Clear();
    }
}

Delegate<ProxyModelUpdateEvent>& ListenersOf(ProxyModelIndex::Id id) {
    return ProxyModelManager::instance().varnoProxyModelHandler().OnChange(id);
}

Delegate<ProxyModelUpdateEvent>& duskmoray::ListenersOf(ProxyModelIndex::Id id) {
    return ProxyModelManager::instance().duskmorayProxyModelHandler().OnChange(id);
}

// Every model has a thousand ids to itself, and is the first of them.
ProxyModelIndex::Id ModelOf(ProxyModelIndex::Id field) { return ProxyModelIndex::Id(field / 1000 * 1000 + 1); }

// The numbering is the same for both kinds of id, so the casts change only the type: 7015 gives 7
// * 1000 + 1 = 7001, and 7001 gives itself.
duskmoray::ProxyModelIndex::Id duskmoray::ModelOf(ProxyModelIndex::Id field) {
    return ProxyModelIndex::Id(varno::ModelOf(varno::ProxyModelIndex::Id(field)));
}

} // namespace varno
