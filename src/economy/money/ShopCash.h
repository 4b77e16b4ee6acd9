#pragma once

// For purchases that no request follows yet: whether the player could pay. Unlike CashCheckTools it offers neither an
// exchange nor chests.

#include <cstdint>

namespace varno::ShopCash {

// The rids of their CashItem rows.
enum class CashType : int32_t { gold = 36001, siliver, hat, backpack };

// When he cannot, a box says so. False without a word for money that the shop does not take.
bool CheckCanPay(CashType type, int32_t price);

} // namespace varno::ShopCash
