#pragma once

// All that is known about titan chips, "wafers" in the names, before any player owns one: their kinds, the attributes
// that they raise, the slots of each titan, and their colours and pictures. What is returned lasts for the whole run.

#include "economy/chips/model/WaferStaticInfo.h"
#include "economy/chips/model/WaferTitanStaticInfo.h"
#include "engine/math/Math.h"

namespace varno::WaferUtility {

// Who owns so many cannot roll.
inline constexpr int32_t WaferLimitCount = 200;
inline constexpr std::string_view WaferPageDefaultName = "MainBoard";

// While the static data is read, attributes first. Of two rows with one id the first holds.
void AddWaferAttrInfo(const fbs::AttributeText& row);
void AddWaferStaticInfo(const fbs::TFxTitanChip& row);

// Null for what there is not.
const WaferAttrStaticInfo* TryGetAttrStaticInfo(int32_t attributeId);
const WaferStaticInfo* TryGetWaferStaticInfo(int32_t rid);
const WaferTitanStaticInfo* TryGetTitanStaticInfo(int32_t rid);
const OrderedMap<int32_t, WaferAttrStaticInfo>& GetAttrEnuerator();

// Count for what is none.
EWaferType AdaptType(int32_t type);

// 0, white and no picture for types and qualities that there are not.
int32_t GetTypeNameId(EWaferType type);
Color GetQualityColor(int32_t quality);
Shared<Sprite> GetFrameSprite(int32_t quality);
// Of an empty slot.
Shared<Sprite> GetTypeSlotSprite(EWaferType type);
// The ground of a chip with so many attributes.
Shared<Sprite> GetTypeBgSprite(EWaferType type, int32_t count);

// False when the player has no room for more chips, which he is told.
bool CheckCanGacya();

} // namespace varno::WaferUtility
