/*
 * Names the ids of the localized texts that the shop shows; gold and silver, for example, give the
 * name of the money in the question before a purchase.
 */
#pragma once

#include <cstdint>

namespace varno::ShopTexts {

constexpr int32_t higherSilverLimit = 16110;
constexpr int32_t purchase = 18021;
constexpr int32_t buyFor = 18022;
constexpr int32_t yoursNow = 18024;
constexpr int32_t shortOfHatChips = 18112;
constexpr int32_t shortOfBackpackChips = 18113;
constexpr int32_t moreSpace = 18130;
constexpr int32_t moreSilver = 18187;
constexpr int32_t shortOfSilver = 19182;
constexpr int32_t bestCounts = 19231;
constexpr int32_t gold = 60002;
constexpr int32_t silver = 60003;

} // namespace varno::ShopTexts
