/*
 * Keeps the flags and two points of one fight in the preferences, beside the fight's id. Open
 * compares that id, wipes the stored values when it differs, and then reads back what is there.
 * Points are written as soon as they are set, flags only when SaveFlags is called.
 */
#include "game/telemetry/FightCache.h"

#include "engine/platform/Preferences.h"
#include "game/utility/FightMode.h"

#include <fmt/core.h>

#include <charconv>
#include <span>

namespace varno {

namespace {

constexpr std::string_view fightKey = "StatistCache_FightUid";
constexpr std::string_view jumpKey = "StatistCache_parachutePoint";
constexpr std::string_view landingKey = "StatistCache_landedPoint";

struct FlagWord {
    std::string_view key;
    size_t firstFlag;
};

// Open and SaveFlags touch only the words of the current mode, so the mode has to be settled
// before either is called.
std::span<const FlagWord> FlagWordsOfThisMode() {
    static constexpr FlagWord survival[] = {{"StatistCache", 0}, {"StatistCache1", 32}};
    static constexpr FlagWord titan[] = {{"TitanStatistCache", 64}};
    return JovUtility::IsTitanMode() ? std::span<const FlagWord>(titan) : survival;
}

void StorePoint(std::string_view key, Vec3 point) {
    Preferences::SetString(key, fmt::format("{}:{}:{}", point.x, point.y, point.z));
}

std::optional<Vec3> StoredPoint(std::string_view key) {
    const std::string stored = Preferences::GetString(key);
    std::string_view rest = stored;
    Vec3 point;
    for (int axis = 0; axis < 3; ++axis) {
        const std::string_view part = rest.substr(0, rest.find(':'));
        const auto [end, error] = std::from_chars(part.begin(), part.end(), point[axis]);
        if (error != std::errc() || end != part.end() || !std::isfinite(point[axis])) return {};
        // Takes off the part and its colon. The last part has no colon behind it, hence the min:
        // 1:2:3 leaves 2:3, then 3, then nothing.
        rest.remove_prefix(std::min(rest.size(), part.size() + 1));
    }
    return point;
}

} // namespace

bool FightCache::Open(const std::string& fightUUid) {
    const bool isKnown = Preferences::GetString(fightKey) == fightUUid;
    if (!isKnown) {
        Preferences::SetString(fightKey, fightUUid);
        Preferences::SetString(jumpKey, "");
        Preferences::SetString(landingKey, "");
        for (const FlagWord& word : FlagWordsOfThisMode()) Preferences::Delete(word.key);
        m_parachutePos = m_landedPoint = Vec3(0);
    }
    flags.reset();
    for (const FlagWord& word : FlagWordsOfThisMode()) {
        // The cast to unsigned comes first because a stored word with its top bit set is a
        // negative int, which would widen to ones in all the higher flags too.
        flags |= decltype(flags)(static_cast<uint32_t>(Preferences::GetInt(word.key))) << word.firstFlag;
    }
    m_parachutePos = StoredPoint(jumpKey).value_or(m_parachutePos);
    m_landedPoint = StoredPoint(landingKey).value_or(m_landedPoint);
    return isKnown;
}

void FightCache::SaveFlags() const {
    for (const FlagWord& word : FlagWordsOfThisMode()) {
        // The shift binds before the mask. Flag 33 of the word that begins at 32 becomes bit 1,
        // and at most 32 bits are left for to_ulong.
        const auto bits = flags >> word.firstFlag & decltype(flags)(UINT32_MAX);
        Preferences::SetInt(word.key, static_cast<int32_t>(bits.to_ulong()));
    }
}

void FightCache::SetParachutePos(Vec3 to) { StorePoint(jumpKey, m_parachutePos = to); }

void FightCache::SetLandedPoint(Vec3 to) { StorePoint(landingKey, m_landedPoint = to); }

} // namespace varno
