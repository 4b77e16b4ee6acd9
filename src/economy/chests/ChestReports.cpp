/*
 * Reports how the player deals with an offer, looked up by its rid in one table. A rid without a
 * row passes in silence, so a new offer needs one to be counted.
 */
#include "economy/chests/ChestReports.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "services/Analytics.h"

namespace varno::ChestReports {

namespace {

// One row per offer: the names for analytics, and the event for the rest of the game.
constexpr struct {
    int32_t rid;
    std::string_view chosen, confirmed, cancelled;
    Event<> bought;
} offers[] = {
    {51001, "ClickPack", "ClickPackOK", "ClickPackCancel", EventID::EVT_BUY_BAG_SHARD},
    {51002, "ClickHat", "ClickHatOK", "ClickHatCancel", EventID::EVT_BUY_HAT_SHARD},
    {51003, "ClickSupply1", "ClickSupplyOK1", "ClickSupplyCancel1", EventID::EVT_BUY_NORMAL_CHEST},
    {51004, "ClickSupply2", "ClickSupplyOK2", "ClickSupplyCancel2", EventID::EVT_BUY_ADVANCED_CHEST},
};

} // namespace

void Chosen(int32_t rid) {
    for (const auto& offer : offers) {
        if (offer.rid == rid) Analytics::Event(offer.chosen);
    }
}

void Confirmed(int32_t rid) {
    for (const auto& offer : offers) {
        if (offer.rid != rid) continue;
        // Only a confirmed offer is also broadcast: 51003 sends EVT_BUY_NORMAL_CHEST, then
        // "ClickSupplyOK1".
        EventManager::instance().BroadCast(offer.bought);
        Analytics::Event(offer.confirmed);
    }
}

void Cancelled(int32_t rid) {
    for (const auto& offer : offers) {
        if (offer.rid == rid) Analytics::Event(offer.cancelled);
    }
}

} // namespace varno::ChestReports
