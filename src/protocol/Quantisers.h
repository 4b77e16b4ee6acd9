#pragma once

// How the battle link carries what lies in space: a position in 8 bytes; a rotation, a velocity, a direction or a short
// way in 4. Load takes a value apart into whole numbers, ToI32 puts these into the word that travels, FromI32 and Save
// lead back; the other two operations do both steps at once. What is out of range becomes the end of the range, and
// what is no number 0.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/BitFields.h"

namespace varno {

// A position in whole centimetres, from 0 to 10 km across and to 655 m up, beside a byte of the sender's choice.
struct compressed_64bit_postion {
    int32_t integer_x = 0, integer_z = 0, integer_y = 0, integer_data = 0;

    compressed_64bit_postion& Load(Vec3 position, int32_t data);
    Vec3 Save() const;
    int64_t ToI64() const;
    compressed_64bit_postion& FromI64(int64_t word);

    int64_t VectorToI64(Vec3 position, int32_t data);
    Vec3 FromI64ToVector(int64_t word);
};

// The way from a target's reference point to where it was hit, each part from 0 to 10.23 m, with 2 bits of data.
struct compressed_32bit_delta_postion {
    int32_t integer_x = 0, integer_z = 0, integer_y = 0, integer_data = 0;

    compressed_32bit_delta_postion& Load(Vec3 offset, int32_t data);
    Vec3 Save() const;
    int32_t ToI32() const;
    compressed_32bit_delta_postion& FromI32(int32_t word);

    int32_t VectorToI32(Vec3 offset, int32_t data);
    Vec3 FromI32ToVector(int32_t word);
};

// A velocity as direction and speed, of which slow ones get the finer steps. The direction's y is computed from x and
// z; neg says that it is negative.
struct compressed_linear_velocity {
    static constexpr float max_magnitude = 80; // metres per second

    int32_t neg = 0, integer_mag = 0, integer_a = 0, integer_b = 0;

    compressed_linear_velocity& Load(Vec3 velocity);
    Vec3 Save() const { return SaveDirection() * SaveMag(); }
    Vec3 SaveDirection() const;
    float SaveMag() const;
    int32_t ToI32() const;
    compressed_linear_velocity& FromI32(int32_t word);

    int32_t VectorToI32(Vec3 velocity);
    Vec3 FromI32ToVector(int32_t word);
};

// A direction.
struct compressed_normlize_vector {
    int32_t integer_x = 0, integer_z = 0, integer_y = 0;

    compressed_normlize_vector& Load(Vec3 direction);
    Vec3 Save() const;
    int32_t ToI32() const;
    compressed_normlize_vector& FromI32(int32_t word);

    int32_t VectorToI32(Vec3 direction);
    Vec3 FromI32ToVector(int32_t word);
};

// A rotation without the largest of its four parts, which follows from the others. A word that no rotation gives, as
// the 0 of what was never filled, is no rotation.
struct compressed_quaternion {
    int32_t largest = 0, integer_a = 0, integer_b = 0, integer_c = 0;

    compressed_quaternion& Load(Quat rotation);
    Quat Save() const;
    int32_t ToI32() const;
    compressed_quaternion& FromI32(int32_t word);

    int32_t QuaternionToI32(Quat rotation);
    Quat FromI32ToQuaternion(int32_t word);
};

// A number between two others, as a field of a word.
class compressed_32bit_float {
public:
    compressed_32bit_float(int32_t bits, float min, float max);

    float Value() const;
    void SetValue(float value);
    void ToI32(int32_t& word, int32_t& offset) const { integer.ToI32(word, offset); }
    void FromI32(int32_t word, int32_t& offset) { integer.FromI32(word, offset); }

private:
    compressed_32bit_int integer;
    float scale, min, max;
};

// A number of either sign, as a field of a word: the sign has a bit of its own. 0 reads back as -0.
class compressed_32bit_float_step {
public:
    compressed_32bit_float_step(int32_t bits, float maxAbs);

    float Value() const;
    void SetValue(float value);
    void ToI32(int32_t& word, int32_t& offset) const;
    void FromI32(int32_t word, int32_t& offset);

private:
    compressed_32bit_int positive{1};
    compressed_32bit_int integer;
    float scale, maxAbs;
};

} // namespace varno
