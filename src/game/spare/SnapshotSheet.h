#pragma once

// A sheet on which values are noted one after another, and read back in the same order. It never grows: what does not
// fit is not written, what is not there reads as zero, and neither moves it on.
//
//     sheet.Write(hp);
//     sheet.Rewind();
//     hp = sheet.Read<int32_t>();

#include "core/pool/SmartReferencePool.h"
#include "engine/math/Math.h"

#include <array>
#include <iosfwd>
#include <optional>
#include <span>
#include <string>

namespace varno {

class SnapshotSheet final : public AbstractSmartObj {
public:
    static constexpr size_t kSnapshotSheetSize = 2048;

    template<class T>
        requires std::is_arithmetic_v<T>
    void Write(T value) {
        WriteBytes({reinterpret_cast<const uint8_t*>(&value), sizeof value});
    }
    // Cut to whole millimetres.
    void Write(Vec3 vector);
    void WriteBytes(std::span<const uint8_t> data);
    // An empty one leaves no trace, not even its length.
    void WriteString(std::string_view text);

    template<class T>
        requires std::is_arithmetic_v<T>
    T Read() {
        T value{};
        if (sizeof value <= Left()) ReadBytes({reinterpret_cast<uint8_t*>(&value), sizeof value});
        return value;
    }
    Vec3 ReadVector3();
    // As many as are left, and how many these were.
    size_t ReadBytes(std::span<uint8_t> into);
    // None when its length cannot be.
    std::optional<std::string> ReadString();

    // All of these take the whole sheet, and leave the one that they fill at its start.
    void Rewind() { m_pos = 0; }
    void CopyTo(SnapshotSheet& other) const;
    void Serialize(std::ostream& stream) const;
    void Deserialize(std::istream& stream);

    void OnRelease() override { Rewind(); }

private:
    size_t Left() const { return kSnapshotSheetSize - m_pos; }

    std::array<uint8_t, kSnapshotSheetSize> m_data{};
    size_t m_pos = 0;
};

} // namespace varno
