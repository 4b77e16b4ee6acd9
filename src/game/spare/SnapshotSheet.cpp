/*
 * Copies values as raw bytes into and out of a fixed buffer. Reading and writing share one
 * position, so a Rewind belongs between them.
 */
#include "game/spare/SnapshotSheet.h"

#include "game/utility/Conversions.h"

#include <algorithm>
#include <istream>
#include <ostream>

namespace varno {

void SnapshotSheet::Write(Vec3 vector) {
    const Vec3 cut = JovUtility::ClampVector3(vector);
    for (const float part : {cut.x, cut.y, cut.z}) Write(part);
}

void SnapshotSheet::WriteBytes(std::span<const uint8_t> data) {
    if (data.size() > Left()) return;
    std::ranges::copy(data, m_data.data() + m_pos);
    m_pos += data.size();
}

void SnapshotSheet::WriteString(std::string_view text) {
    // Length and text are checked together, so a length is not written without its text. With 10
    // bytes left, 6 characters still fit and 7 are dropped whole.
    if (text.empty() || sizeof(int32_t) + text.size() > Left()) return;
    Write(static_cast<int32_t>(text.size()));
    WriteBytes({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
}

// Braces evaluate from left to right, which keeps the order x, y, z of Write.
Vec3 SnapshotSheet::ReadVector3() { return {Read<float>(), Read<float>(), Read<float>()}; }

size_t SnapshotSheet::ReadBytes(std::span<uint8_t> into) {
    const size_t count = std::min(into.size(), Left());
    std::copy_n(m_data.data() + m_pos, count, into.data());
    m_pos += count;
    return count;
}

std::optional<std::string> SnapshotSheet::ReadString() {
    // Read as unsigned, so a negative length becomes a huge one and is refused before any memory
    // is taken.
    const auto length = Read<uint32_t>();
    if (length > Left()) return std::nullopt;
    std::string text(length, '\0');
    ReadBytes({reinterpret_cast<uint8_t*>(text.data()), text.size()});
    return text;
}

void SnapshotSheet::CopyTo(SnapshotSheet& other) const {
    other.m_data = m_data;
    other.Rewind();
}

void SnapshotSheet::Serialize(std::ostream& stream) const {
    stream.write(reinterpret_cast<const char*>(m_data.data()), kSnapshotSheetSize);
}

void SnapshotSheet::Deserialize(std::istream& stream) {
    stream.read(reinterpret_cast<char*>(m_data.data()), kSnapshotSheetSize);
    Rewind();
}

} // namespace varno
