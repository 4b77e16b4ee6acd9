#pragma once

// What the fields of a mirrored model are made of, besides numbers, flags and texts.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/Messages.h"

#include <optional>
#include <string>
#include <vector>

namespace varno {

// A value that is never changed, only replaced. It starts as an empty one, so there always is one to read. (Who makes
// a record with a message in it includes what defines the message.)
template<class T> class Whole : public Shared<const T> {
public:
    Whole() : Shared<const T>(std::shared_ptr<const T>(std::shared_ptr<const T>(), Nothing())) {}
    Whole(T value) : Shared<const T>(std::make_shared<const T>(std::move(value))) {}

private:
    static const T* Nothing() {
        static const T nothing{};
        return &nothing;
    }
};
using IntList = Whole<std::vector<int32_t>>;
using Bytes = Whole<std::string>;

// The records of a collection by their key, which is the first field of each. A record that is changed is the same one
// afterwards; one that is replaced stays as it was for those who still hold it.
template<class Record> class Elements : public OrderedMap<int32_t, Shared<Record>> {
public:
    // Empty when there is none.
    Shared<Record> Get(int32_t key) const {
        const Shared<Record>* record = this->Find(key);
        return record ? *record : nullptr;
    }
};

using IntMap = OrderedMap<int32_t, int32_t>;

// A number or a flag whose every change brings a message along. Listeners find it in the event; it is not kept.
template<class T, class Message> struct WithAttachment {
    T value{};
    operator T() const { return value; }
};

// A place in the world, in metres, where the server has given one.
using Position = std::optional<Vec3>;
// From the buffer that it comes in. None when that is broken, or when a coordinate is no number.
Position ReadPosition(std::string_view buffer);

} // namespace varno
