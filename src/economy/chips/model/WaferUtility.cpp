/*
 * Holds the registries of chip kinds, attributes and titan slot layouts, and maps types and
 * qualities to names, colours and sprites. Attributes and chips are added while the static data is
 * read, and attributes must come first, because building a chip looks them up. Titan layouts are
 * added when somebody asks for them. The looks sit in constant tables read through LookAt, which
 * answers with a default look outside their range.
 */
#include "economy/chips/model/WaferUtility.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/chips/model/WaferModel.h"
#include "engine/base/Log.h"

#include "economy_generated.h"
#include "titan_generated.h"

namespace varno::WaferUtility {

namespace {

constexpr int32_t WaferLimitStrId = 70261;

struct TypeLook {
    int32_t nameId = 0;
    std::string_view slot;
    std::string_view ground;
    std::string_view splitGround; // for more than one attribute
};
// Indexed by the value of EWaferType, so the rows must keep the order of that enum. An empty name
// means that there is no picture.
constexpr std::array<TypeLook, waferTypes.size()> typeLooks{{
    {19534, "ChipNr", "ChipR", "ChipRp"},
    {19535, "ChipNb", "ChipB", "ChipBp"},
    {19410, "ChipNy", "ChipY", ""},
    {19536, "ChipNg", "ChipG", ""},
}};

struct QualityLook {
    std::string_view frame;
    Color color{1, 1, 1, 1};
};
// Row 0 is quality 1, which is why callers pass quality - 1.
const std::array<QualityLook, 4> qualityLooks{{
    {"ChipLv1", {19 / 255.0f, 202 / 255.0f, 58 / 255.0f, 1}},
    {"ChipLv2", {35 / 255.0f, 89 / 255.0f, 1, 1}},
    {"ChipLv3", {128 / 255.0f, 4 / 255.0f, 151 / 255.0f, 1}},
    {"ChipLv4", {1, 187 / 255.0f, 30 / 255.0f, 1}},
}};

// The cast turns a negative index into a huge one, so a single comparison covers both ends.
// Quality 0 gives index -1 and thus a default look: white and without a frame.
template<class Look, size_t count> Look LookAt(const std::array<Look, count>& looks, int32_t index) {
    return static_cast<size_t>(index) < count ? looks[static_cast<size_t>(index)] : Look();
}
TypeLook LookOf(EWaferType type) { return LookAt(typeLooks, static_cast<int32_t>(type)); }

// An empty name stops here, so no sprite is looked up by the bare folder path.
Shared<Sprite> ChipSprite(std::string_view name) {
    return name.empty() ? nullptr : UISpriteUtility::GetSprite("Exporter/UI/ChipIcon/prefab/" + std::string(name));
}

OrderedMap<int32_t, WaferAttrStaticInfo> attrStaticInfoMap;
// Held by pointer because a WaferStaticInfo can be neither copied nor moved: its levels point at
// each other.
OrderedMap<int32_t, std::unique_ptr<WaferStaticInfo>> waferStaticInfoMap;
OrderedMap<int32_t, WaferTitanStaticInfo> titanStaticInfoMap;

} // namespace

void AddWaferAttrInfo(const fbs::AttributeText& row) {
    const WaferAttrStaticInfo info{row.AttributeRid(), row.Title(), row.IfPositive() != 0, TextOf(row.ChipIcon())};
    attrStaticInfoMap.Add(info.type, info);
}

// A row whose type AdaptType does not know is not stored, so TryGetWaferStaticInfo returns null
// for its rid.
void AddWaferStaticInfo(const fbs::TFxTitanChip& row) {
    if (waferStaticInfoMap.Contains(row.Rid())) return;
    auto info = std::make_unique<WaferStaticInfo>(row);
    if (info->type != EWaferType::Count) waferStaticInfoMap.Add(row.Rid(), std::move(info));
}

const WaferAttrStaticInfo* TryGetAttrStaticInfo(int32_t attributeId) { return attrStaticInfoMap.Find(attributeId); }

const WaferStaticInfo* TryGetWaferStaticInfo(int32_t rid) {
    const std::unique_ptr<WaferStaticInfo>* found = waferStaticInfoMap.Find(rid);
    return found ? found->get() : nullptr;
}

// Builds the layout from the titan's row on demand. A rid without a row adds nothing, and the
// lookup below then finds nothing.
const WaferTitanStaticInfo* TryGetTitanStaticInfo(int32_t rid) {
    if (const Row<fbs::TFxTitan> row = StaticDataManager::instance().TryGetTFTitan(rid)) {
        titanStaticInfoMap.Add(rid, *row);
    }
    return titanStaticInfoMap.Find(rid);
}

const OrderedMap<int32_t, WaferAttrStaticInfo>& GetAttrEnuerator() { return attrStaticInfoMap; }

EWaferType AdaptType(int32_t type) {
    // The range is checked before the cast, so that -1 or a number past the last type becomes
    // Count and not an enum value without a meaning.
    if (type >= 0 && type < std::ssize(waferTypes)) return static_cast<EWaferType>(type);
    Log::Error("{} is Not a WaferType!!!", type);
    return EWaferType::Count;
}

int32_t GetTypeNameId(EWaferType type) { return LookOf(type).nameId; }

Color GetQualityColor(int32_t quality) { return LookAt(qualityLooks, quality - 1).color; }

Shared<Sprite> GetFrameSprite(int32_t quality) { return ChipSprite(LookAt(qualityLooks, quality - 1).frame); }

Shared<Sprite> GetTypeSlotSprite(EWaferType type) { return ChipSprite(LookOf(type).slot); }

// Types with no split ground in the table have no picture for more than one attribute.
Shared<Sprite> GetTypeBgSprite(EWaferType type, int32_t count) {
    return ChipSprite(count > 1 ? LookOf(type).splitGround : LookOf(type).ground);
}

bool CheckCanGacya() {
    // The limit itself is already full: with 199 chips one may roll, with 200 not.
    if (WaferModel::instance().WaferCount() < WaferLimitCount) return true;
    EventManager::instance().BroadCast(EventID::LobbyIdNotify, WaferLimitStrId);
    return false;
}

} // namespace varno::WaferUtility
