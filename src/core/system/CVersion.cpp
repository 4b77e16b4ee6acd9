/*
 * Reads the version entries of the game once, on first use, and answers from that record
 * afterwards. The resource version in use is kept apart from the record, because it can be set
 * while the game runs; reading the record fills it only if nobody has set it yet. The remaining
 * functions turn dotted versions into comparable numbers and check a pair of versions against what
 * is running.
 */
#include "core/system/CVersion.h"

#include "core/Engine.h"
#include "core/text/TextParts.h"
#include "core/text/TextUnits.h"
#include "engine/platform/Content.h"

#include <strings.h>

namespace varno {

namespace {

struct Record {
    std::string publish, codeVersion, resourceVersion, build, androidVersionCode, iOSBundleVersion;
    std::string revision, appVersion;
};

std::optional<std::string>& UsedResourceVersion() {
    static auto* version = new std::optional<std::string>;
    return *version;
}

Record Read() {
    Record record;
    // The pairs refer to the fields of record, so assigning to value below fills the record
    // itself.
    const std::pair<const char*, std::string&> entries[] = {
        {"Publish", record.publish},
        {"CodeVersion", record.codeVersion},
        {"ResourceVersion", record.resourceVersion},
        {"Build", record.build},
        {"AndroidVersionCode", record.androidVersionCode},
        {"iOSBundleVersion", record.iOSBundleVersion},
    };
    const std::string text = Content::ReadText("Config/Version.txt").value_or("");
    for (std::string_view piece : SplitText(text, "[]")) {
        std::vector<std::string_view> parts = SplitText(piece, "=");
        std::erase(parts, "");
        // "Build = 12" gives two parts and is taken, with the blanks trimmed later. A piece
        // without a value, or with a second "=" and more text, is passed over. If a key comes
        // twice, the last one counts.
        if (parts.size() != 2) continue;
        for (const auto& [key, value] : entries) {
            if (strcasecmp(TrimText(parts[0]).c_str(), key) == 0) value = TrimText(parts[1]);
        }
    }
    // Has to wait until all pieces are read, as CodeVersion may come after the place where this
    // entry would be.
    if (record.iOSBundleVersion.empty()) record.iOSBundleVersion = record.codeVersion;
    record.revision = Content::ReadText("Revision.txt").value_or("");
    record.appVersion = record.codeVersion + "." + record.resourceVersion;
    if (!UsedResourceVersion()) UsedResourceVersion() = record.appVersion;
    return record;
}

const Record& TheRecord() {
    static const auto* record = new Record(Read());
    return *record;
}

template<class T> T NumberIn(std::string_view text) {
    if (auto number = ReadInteger<T>(TrimText(text))) return *number;
    throw GameError("not a version number: " + std::string(text));
}

} // namespace

const std::string& CVersion::GetPublish() { return TheRecord().publish; }
const std::string& CVersion::GetCodeVersion() { return TheRecord().codeVersion; }
const std::string& CVersion::GetResourceVersion() { return TheRecord().resourceVersion; }
const std::string& CVersion::GetBuildNumber() { return TheRecord().build; }
const std::string& CVersion::GetiOSBundleVersion() { return TheRecord().iOSBundleVersion; }
// Converted on each call, so a missing or malformed entry throws here and not while the record is
// read.
int32_t CVersion::GetAndroidVersionCode() { return NumberIn<int32_t>(TheRecord().androidVersionCode); }
const std::string& CVersion::GetRevisonNumber() { return TheRecord().revision; }
const std::string& CVersion::GetAppVersion() { return TheRecord().appVersion; }

std::string CVersion::GetUsedResourceVersion() { return UsedResourceVersion().value_or(""); }
void CVersion::SetUsedResourceVersion(std::string version) { UsedResourceVersion() = std::move(version); }

uint32_t CVersion::GetVersionNumber(std::string_view version) {
    uint32_t number = 0;
    // Two decimal digits for each part: "1.2.5" goes 1, 102, 10205. Numbers compare like versions
    // only while the parts after the first stay below 100 and both versions have equally many
    // parts.
    for (std::string_view part : SplitText(version, ".")) number = number * 100 + NumberIn<uint32_t>(part);
    return number;
}

bool CVersion::IsSynchronizedVersion(std::string_view appVersion, std::string_view resourceVersion) {
    const size_t dot = appVersion.rfind('.');
    // With code version "1.2", an appVersion of "1.2.7" passes this test, as what follows the last
    // dot is not compared. GetCodeVersion also loads the record, and so gives the used resource
    // version its first value before it is compared.
    return dot != appVersion.npos && appVersion.substr(0, dot) == GetCodeVersion() && !resourceVersion.empty() &&
           resourceVersion == GetUsedResourceVersion();
}

} // namespace varno
