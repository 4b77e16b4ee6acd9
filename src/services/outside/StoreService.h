#pragma once

// Where the player pays real money. The game only names the product: the store tells the game's server, and what was
// bought comes as a change of the player's model.
//
//     StoreService::Get().Purchase(offer.LocalMoneyID);

#include "services/outside/OutsideService.h"

#include <string>
#include <vector>

namespace engine {
struct HttpReply;
}

namespace varno {

class StoreService : public OutsideService<StoreService, class StoreStandIn> {
public:
    struct Product {
        std::string id;
        // In the player's currency. One with "default_" in it is a placeholder.
        std::string price;
    };

    virtual std::vector<Product> Products() const = 0;
    // Does nothing while another purchase is under way.
    virtual void Purchase(const std::string& productId) = 0;
};

// Sells what the static data names. It asks the player, takes no money, and tells the server that he is logged in to;
// only the practice server believes it.
class StoreStandIn final : public StoreService {
public:
    std::vector<Product> Products() const override;
    void Purchase(const std::string& productId) override;

private:
    void OnAnswered(bool buys);
    void OnServerReplied(const engine::HttpReply& reply);

    // Empty between purchases.
    std::string pending;
};

} // namespace varno
