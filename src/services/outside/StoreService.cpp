/*
 * Runs a practice purchase from product id to server reply. Purchase looks up the product and
 * opens the card, OnAnswered posts the id to the lobby's server, and OnServerReplied ends the
 * wait. The pending id links these steps, and while it is set further purchases are ignored.
 */
#include "services/outside/StoreService.h"

#include "core/text/Base64.h"
#include "data/StaticDataManager.h"
#include "engine/net/Http.h"
#include "net/session/JovLobbyClient.h"
#include "services/outside/StandIns.h"
#include "services/outside/StoreCard.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"

#include <fmt/core.h>

namespace varno {

namespace {

void SayPurchaseFailed() {
    constexpr int32_t practiceStore = 925810, notConfirmed = 925814;
    MessageBox::Show(practiceStore, notConfirmed, EMsgBtnType::Confirm, {});
}

} // namespace

std::vector<StoreService::Product> StoreStandIn::Products() const {
    std::vector<Product> products;
    // Both tables go through the same steps, recharge items first. Prices get two decimals: a
    // RealMoney of 4.5 becomes "$4.50".
    const auto addAllOf = [&](const auto& rows) {
        for (const auto& [rid, row] : rows)
            products.emplace_back(std::string(TextOf(row->GoogleID())), fmt::format("${:.2f}", row->RealMoney()));
    };
    addAllOf(StaticDataManager::instance().GetRechargeItem());
    addAllOf(StaticDataManager::instance().getMvpMap());
    return products;
}

void StoreStandIn::Purchase(const std::string& productId) {
    if (!pending.empty()) return;
    StandIns::Note("store", "purchase " + productId);
    const std::vector<Product> products = Products();
    const auto product = std::ranges::find(products, productId, &Product::id);
    // Nothing is pending yet at this point, so an unknown id shows the message and leaves the next
    // purchase free to start.
    if (product == products.end()) return SayPurchaseFailed();

    OpenScreen<StoreCard>()->Ask(product->price, {this, &StoreStandIn::OnAnswered});
    pending = productId;
}

void StoreStandIn::OnAnswered(bool buys) {
    const Shared<HostInfo>& lobby = JovLobbyClient::instance().hostInfo();
    // A no, or a missing lobby, ends the purchase without a message; clearing the id allows the
    // next one.
    if (!buys || !lobby) return pending.clear();
    WaitingPanel::TryOpen(WaitingID::Recarge);
    // The body is the bare product id, and the headers say which player is buying.
    Http::Send({.url = fmt::format("http://{}:{}/api/purchase", lobby->ip, lobby->port),
                .method = HttpRequest::Method::Post,
                .headers = {{"PLATFORM_ID", std::to_string(lobby->uid)}, {"TOKEN", ToBase64(lobby->token)}},
                .body = {pending.begin(), pending.end()},
                .connectTimeout = 8,
                .timeout = 8},
               {this, &StoreStandIn::OnServerReplied});
}

void StoreStandIn::OnServerReplied(const HttpReply& reply) {
    // Cleared on success and failure alike, or a failed request would block later purchases.
    pending.clear();
    WaitingPanel::TryClose(WaitingID::Recarge);
    if (!reply.Success()) SayPurchaseFailed();
}

} // namespace varno
