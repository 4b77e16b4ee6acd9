/*
 * Squeezes positions, velocities, directions and rotations into words of 32 or 64 bits and opens
 * them again. Load fills an object's whole numbers and Join packs them by a table of fields; Split
 * undoes that by the same table, and Save computes the value from the numbers. The tables thus fix
 * the layout that both ends of the link must share. The two classes at the end scale a single
 * number for a bit field within a larger word.
 */
#include "protocol/Quantisers.h"

#include <algorithm>
#include <cmath>
#include <type_traits>

namespace varno {

namespace {

// Halves go up.
int32_t Round(float value) { return ToInteger(std::floor(value + 0.5f)); }

// The word of a quantiser: its numbers and their widths, lowest bits first.
template<class T> struct Field {
    int32_t T::* number;
    int32_t bits;
};

// The first field takes the lowest bits, and each next one starts where the last ended. A number
// too large for its width loses its high bits, so it cannot spill into its neighbour.
template<class Word, class T, size_t count> Word Join(const T& from, const Field<T> (&fields)[count]) {
    std::make_unsigned_t<Word> word = 0;
    int32_t offset = 0;
    for (const Field<T>& field : fields) {
        // The number is widened to the unsigned word before the shift: a position's height starts
        // at bit 40, which 32 bits could not hold.
        word |= static_cast<decltype(word)>(from.*field.number & BitMask(field.bits)) << offset;
        offset += field.bits;
    }
    return static_cast<Word>(word);
}

template<class Word, class T, size_t count> T& Split(Word word, T& to, const Field<T> (&fields)[count]) {
    int32_t offset = 0;
    for (const Field<T>& field : fields) {
        // Shifting a negative word to the right brings in copies of its sign bit; the mask removes
        // them.
        to.*field.number = static_cast<int32_t>(word >> offset) & BitMask(field.bits);
        offset += field.bits;
    }
    return to;
}

// A part of a direction, from -1 to 1, in steps of `scale`.
int32_t FromUnit(float part, float scale) { return Round((part + 1) * 0.5f * scale); }
// Undoes FromUnit to within half a step. Zero lies between two steps: with a scale of 1023 it
// becomes 511.5, rounds to 512 and returns as about 0.001.
float ToUnit(int32_t integer, float inverseScale) { return 2 * (static_cast<float>(integer) * inverseScale) - 1; }

// A vector of almost no length would be divided by nearly zero, so it becomes the zero vector
// instead.
Vec3 Direction(Vec3 vector) { return glm::length(vector) > 1e-5f ? Normalize(vector) : Vec3(0); }

// ---- Positions

using Position = compressed_64bit_postion;
constexpr Field<Position> positionWord[] = {
    {&Position::integer_x, 20}, {&Position::integer_z, 20}, {&Position::integer_y, 16}, {&Position::integer_data, 8}};

using Offset = compressed_32bit_delta_postion;
constexpr Field<Offset> offsetWord[] = {
    {&Offset::integer_x, 10}, {&Offset::integer_z, 10}, {&Offset::integer_y, 10}, {&Offset::integer_data, 2}};

// The maximum is the largest number that the field can hold, so a value out of range stops at the
// edge instead of wrapping round in Join: -3 m gives 0, and 1.5 m gives 150.
int32_t ToCentimetres(float metres, float maximum) { return Round(std::clamp(metres * 100, 0.f, maximum)); }

template<class T> Vec3 ToMetres(const T& centimetres) {
    return Vec3(centimetres.integer_x, centimetres.integer_y, centimetres.integer_z) * 0.01f;
}

} // namespace

compressed_64bit_postion& compressed_64bit_postion::Load(Vec3 position, int32_t data) {
    integer_x = ToCentimetres(position.x, 1048575);
    integer_z = ToCentimetres(position.z, 1048575);
    integer_y = ToCentimetres(position.y, 65535);
    // Not clamped: only the low 8 bits survive ToI64, so 256 would arrive as 0.
    integer_data = data;
    return *this;
}

Vec3 compressed_64bit_postion::Save() const { return ToMetres(*this); }
int64_t compressed_64bit_postion::ToI64() const { return Join<int64_t>(*this, positionWord); }
compressed_64bit_postion& compressed_64bit_postion::FromI64(int64_t word) { return Split(word, *this, positionWord); }
// Both shortcuts work through the object's own fields, which hold the new value afterwards.
int64_t compressed_64bit_postion::VectorToI64(Vec3 position, int32_t data) { return Load(position, data).ToI64(); }
Vec3 compressed_64bit_postion::FromI64ToVector(int64_t word) { return FromI64(word).Save(); }

compressed_32bit_delta_postion& compressed_32bit_delta_postion::Load(Vec3 offset, int32_t data) {
    integer_x = ToCentimetres(offset.x, 1023);
    integer_z = ToCentimetres(offset.z, 1023);
    integer_y = ToCentimetres(offset.y, 1023);
    integer_data = data;
    return *this;
}

Vec3 compressed_32bit_delta_postion::Save() const { return ToMetres(*this); }
int32_t compressed_32bit_delta_postion::ToI32() const { return Join<int32_t>(*this, offsetWord); }
compressed_32bit_delta_postion& compressed_32bit_delta_postion::FromI32(int32_t word) {
    return Split(word, *this, offsetWord);
}
int32_t compressed_32bit_delta_postion::VectorToI32(Vec3 offset, int32_t data) { return Load(offset, data).ToI32(); }
Vec3 compressed_32bit_delta_postion::FromI32ToVector(int32_t word) { return FromI32(word).Save(); }

// ---- Velocities and directions

namespace {

using Velocity = compressed_linear_velocity;
constexpr Field<Velocity> velocityWord[] = {
    {&Velocity::neg, 1}, {&Velocity::integer_mag, 11}, {&Velocity::integer_a, 10}, {&Velocity::integer_b, 10}};

using Normal = compressed_normlize_vector;
constexpr Field<Normal> normalWord[] = {{&Normal::integer_x, 11}, {&Normal::integer_z, 11}, {&Normal::integer_y, 10}};

} // namespace

compressed_linear_velocity& compressed_linear_velocity::Load(Vec3 velocity) {
    float part = std::min(glm::length(velocity), max_magnitude) * (1 / max_magnitude);
    // The root spreads the steps towards low speeds. 5 m/s is a 16th of the maximum, its root
    // 0.25, the code 512, and SaveMag squares that back to about 5.005 m/s.
    integer_mag = Round(std::sqrt(part) * 2047);
    // Without motion this is zero, which SaveDirection reads back as nearly straight up; it is the
    // magnitude of 0 that makes Save return zero.
    Vec3 direction = Direction(velocity);
    integer_a = FromUnit(direction.x, 1023);
    integer_b = FromUnit(direction.z, 1023);
    neg = direction.y < 0;
    return *this;
}

Vec3 compressed_linear_velocity::SaveDirection() const {
    float x = ToUnit(integer_a, 1 / 1023.f), z = ToUnit(integer_b, 1 / 1023.f);
    // Rounding can push x and z of a level direction slightly past unit length; without the limit
    // the root would be NaN.
    float y = std::sqrt(std::max(1 - x * x - z * z, 0.f));
    return Vec3(x, neg ? -y : y, z);
}

float compressed_linear_velocity::SaveMag() const {
    float root = static_cast<float>(integer_mag) * (1 / 2047.f);
    return root * root * max_magnitude;
}

int32_t compressed_linear_velocity::ToI32() const { return Join<int32_t>(*this, velocityWord); }
compressed_linear_velocity& compressed_linear_velocity::FromI32(int32_t word) {
    return Split(word, *this, velocityWord);
}
int32_t compressed_linear_velocity::VectorToI32(Vec3 velocity) { return Load(velocity).ToI32(); }
Vec3 compressed_linear_velocity::FromI32ToVector(int32_t word) { return FromI32(word).Save(); }

compressed_normlize_vector& compressed_normlize_vector::Load(Vec3 vector) {
    Vec3 direction = Direction(vector);
    integer_x = FromUnit(direction.x, 2047);
    integer_z = FromUnit(direction.z, 2047);
    integer_y = FromUnit(direction.y, 1023);
    return *this;
}

// The parts are rounded one by one and not normalised again, so the length is only close to 1.
Vec3 compressed_normlize_vector::Save() const {
    return Vec3(ToUnit(integer_x, 1 / 2047.f), ToUnit(integer_y, 1 / 1023.f), ToUnit(integer_z, 1 / 2047.f));
}

int32_t compressed_normlize_vector::ToI32() const { return Join<int32_t>(*this, normalWord); }
compressed_normlize_vector& compressed_normlize_vector::FromI32(int32_t word) { return Split(word, *this, normalWord); }
int32_t compressed_normlize_vector::VectorToI32(Vec3 direction) { return Load(direction).ToI32(); }
Vec3 compressed_normlize_vector::FromI32ToVector(int32_t word) { return FromI32(word).Save(); }

// ---- Rotations

namespace {

using Rotation = compressed_quaternion;
constexpr Field<Rotation> rotationWord[] = {
    {&Rotation::largest, 2}, {&Rotation::integer_a, 10}, {&Rotation::integer_b, 10}, {&Rotation::integer_c, 10}};

// No part but the largest is greater than the root of a half. The servers compute with this number, slightly less.
constexpr float maxPart = 0.7071065306663513f;

} // namespace

// Expects a rotation of unit length, since Save finds the part left out from the sum of squares
// being 1.
compressed_quaternion& compressed_quaternion::Load(Quat rotation) {
    float parts[] = {rotation.x, rotation.y, rotation.z, rotation.w};
    largest = 0;
    for (int32_t i = 1; i < 4; ++i) {
        if (std::abs(parts[i]) > std::abs(parts[largest])) largest = i;
    }
    // Turned over it is the same rotation, so the largest part never needs a sign.
    float sign = parts[largest] < 0 ? -1 : 1;
    // Closes the gap over the largest part, so that the other three keep their order: without y
    // they are x, z, w. The sign has to be taken before, because this overwrites that part.
    std::copy(parts + largest + 1, parts + 4, parts + largest);
    // Maps -maxPart to 0 and maxPart to 1023. The clamp catches a part that exceeds the slightly
    // low maxPart. The three zeros of the identity become 512 each.
    auto code = [&](float part) { return std::clamp(Round((sign * part + maxPart) / (2 * maxPart) * 1023), 0, 1023); };
    integer_a = code(parts[0]);
    integer_b = code(parts[1]);
    integer_c = code(parts[2]);
    return *this;
}

Quat compressed_quaternion::Save() const {
    auto part = [](int32_t integer) { return static_cast<float>(integer) * (1 / 1023.f) * (2 * maxPart) - maxPart; };
    float a = part(integer_a), b = part(integer_b), c = part(integer_c);
    float square = 1 - a * a - b * b - c * c;
    // In a unit rotation the largest part is at least 0.5, so the square stays well above 0. The
    // word 0 gives three times -maxPart and a square of about -0.5, and is answered with the
    // identity.
    if (square < 0 || largest > 3) return Quat(1, 0, 0, 0);
    // The positive root is right because Load turned the rotation over where its largest part was
    // negative.
    float rest = std::sqrt(square);
    // In the order w, x, y, z.
    if (largest == 0) return Quat(c, rest, a, b);
    if (largest == 1) return Quat(c, a, rest, b);
    if (largest == 2) return Quat(c, a, b, rest);
    return Quat(rest, a, b, c);
}

int32_t compressed_quaternion::ToI32() const { return Join<int32_t>(*this, rotationWord); }
compressed_quaternion& compressed_quaternion::FromI32(int32_t word) { return Split(word, *this, rotationWord); }
int32_t compressed_quaternion::QuaternionToI32(Quat rotation) { return Load(rotation).ToI32(); }
Quat compressed_quaternion::FromI32ToQuaternion(int32_t word) { return FromI32(word).Save(); }

// ---- Fields of a word

compressed_32bit_float::compressed_32bit_float(int32_t bits, float min, float max)
    : integer(bits), scale(static_cast<float>(BitMask(bits))), min(min), max(max) {}

float compressed_32bit_float::Value() const {
    return min + static_cast<float>(integer.Value()) * (1 / scale) * (max - min);
}

// The range must not be empty, since its width is the divisor. With 8 bits from -1 to 1, 0 becomes
// 127.5, is stored as 128 and reads back as about 0.004.
void compressed_32bit_float::SetValue(float value) {
    integer.SetValue(Round((std::clamp(value, min, max) - min) / (max - min) * scale));
}

// One of the bits goes to the sign, so the amount has one fewer and its scale is that of the
// smaller field.
compressed_32bit_float_step::compressed_32bit_float_step(int32_t bits, float maxAbs)
    : integer(bits - 1), scale(static_cast<float>(BitMask(bits - 1))), maxAbs(maxAbs) {}

float compressed_32bit_float_step::Value() const {
    float value = static_cast<float>(integer.Value()) * (1 / scale) * maxAbs;
    return positive.Value() ? value : -value;
}

void compressed_32bit_float_step::SetValue(float value) {
    positive.SetValue(value > 0);
    // With 8 bits in all and a maxAbs of 10, -2.5 is stored as 32 of 127 without the positive bit,
    // and reads back as about -2.52.
    integer.SetValue(Round(std::clamp(std::abs(value), 0.f, maxAbs) / maxAbs * scale));
}

// The sign goes before the amount, and FromI32 must take them in the same order.
void compressed_32bit_float_step::ToI32(int32_t& word, int32_t& offset) const {
    positive.ToI32(word, offset);
    integer.ToI32(word, offset);
}

void compressed_32bit_float_step::FromI32(int32_t word, int32_t& offset) {
    positive.FromI32(word, offset);
    integer.FromI32(word, offset);
}

} // namespace varno
