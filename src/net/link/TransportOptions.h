#pragma once

namespace varno {

enum class PacketPriority {
    IMMEDIATE_PRIORITY,
    HIGH_PRIORITY,
    MEDIUM_PRIORITY,
    LOW_PRIORITY,
    LOW_PRNUMBER_OF_PRIORITIES
};

enum class PacketReliability {
    UNRELIABLE,
    UNRELIABLE_SEQUENCED,
    RELIABLE,
    RELIABLE_ORDERED,
    RELIABLE_SEQUENCED,
    UNRELIABLE_WITH_ACK_RECEIPT,
    RELIABLE_WITH_ACK_RECEIPT,
    RELIABLE_ORDERED_WITH_ACK_RECEIPT,
    NUMBER_OF_RELIABILITIES
};

// How a message is to travel, where the transport has a choice. A WebSocket has none.
struct TransportOptions {
    PacketPriority packet_priority = PacketPriority::IMMEDIATE_PRIORITY;
    PacketReliability packet_reliability = PacketReliability::RELIABLE_ORDERED;
};

} // namespace varno
