#pragma once

// What listeners are told about a change of a mirrored model. The event is lent to them for the length of the call.

#include "core/pool/SmartReferencePool.h"
#include "protocol/ModelFields.h"

#include <variant>

namespace varno {

// What a change was from or to, whatever the field is made of. Nothing, where there is none.
class ModelValue {
public:
    ModelValue() = default;
    template<class T>
        requires std::is_arithmetic_v<T> || std::is_same_v<T, std::string>
    ModelValue(const T& value) : value(value) {}
    ModelValue(const Position& position) {
        if (position) value = *position;
    }
    // Bytes are a text, and nothing as long as the server has sent none.
    ModelValue(const Bytes& bytes) {
        if (bytes.use_count() > 0) value = *bytes;
    }
    template<class T, class Message> ModelValue(const WithAttachment<T, Message>& field) : value(field.value) {}
    template<class T> ModelValue(const std::shared_ptr<T>& object) {
        if (object) value = Object{object, &typeid(T)};
    }

    explicit operator bool() const { return value.index() != 0; }

    // Numbers, texts and places as they are. Records, messages, lists and maps are shared, and empty when there is
    // nothing. The wrong type is an error.
    template<class T> auto Get() const {
        if constexpr (std::is_constructible_v<Variant, std::in_place_type_t<T>>) {
            if (const T* found = std::get_if<T>(&value)) return *found;
            throw GameError("a changed value is no " + TypeName(typeid(T)));
        } else {
            const Object* object = std::get_if<Object>(&value);
            if (*this && !(object && *object->type == typeid(T))) {
                throw GameError("a changed object is no " + TypeName(typeid(T)));
            }
            return object ? Shared<const T>(std::static_pointer_cast<const T>(object->pointer)) : Shared<const T>();
        }
    }

private:
    struct Object {
        std::shared_ptr<const void> pointer;
        const std::type_info* type;
    };
    using Variant = std::variant<std::monostate, bool, uint8_t, int32_t, float, std::string, Vec3, Object>;
    Variant value;
};

// What happened to a collection. For other fields it means nothing.
enum class CollectionUpdateWayENUM { Add, Remove, Update };

class ProxyModelUpdateEvent final : public AbstractSmartObj {
public:
    int32_t eventType = 0; // a ProxyModelIndex
    CollectionUpdateWayENUM updateWay = CollectionUpdateWayENUM::Add;
    std::vector<int32_t> curs; // the keys that lead to what has changed, the outermost first
    // The record that holds the field; for a field of the model itself, what the field is now.
    ModelValue updateObj;
    // The message that came along; for a collection, the record that came or went.
    ModelValue attachData;
    ModelValue Value; // the new number, flag or text
    ModelValue oldValue;

    // It has happened to the record with this key, a player's or a vehicle's uid for one.
    bool IsOf(int32_t key) const { return !curs.empty() && curs.front() == key; }

    void OnRelease() override {
        curs.clear();
        updateObj = attachData = Value = oldValue = {};
    }
};

} // namespace varno
