#pragma once

// Something that happens in the battle on this device: an id and a few named values. It comes from the pool and goes
// back when its holder lets go; who is handed one reads it and keeps nothing of it.
//
//     Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_move);
//     e->Set("dir", stick);
//     JovLocalEventService::SubmitLocalEvent(entity, std::move(e));

#include "core/pool/SmartReferencePool.h"
#include "engine/math/Math.h"
#include "game/commands/EClientEvent.h"

#include <any>
#include <string_view>
#include <variant>

namespace varno {

class JovTargetContext;

class JovClientEvent final : public AbstractSmartObj {
public:
    // A name that is written in the code, so that nobody need copy it.
    struct Key {
        consteval Key(const char* name) : name(name) {}
        std::string_view name;
    };

    JovClientEvent();
    ~JovClientEvent() override;
    static Lent<JovClientEvent> New(int32_t eventID);

    // An EClientEvent, or one of the battle world's own.
    int32_t eventID = 0;
    // Whom a projectile has hit.
    std::vector<Lent<JovTargetContext>> targetList;

    // An enumeration is kept as an int32_t. A pooled record belongs to the event from now on, and readers ask for a
    // pointer to it. What is neither that nor a number, a vector or a rotation asks for memory.
    template<class T> void Set(Key key, T value) {
        if constexpr (std::is_enum_v<T>) {
            Set(key, static_cast<int32_t>(value));
        } else if constexpr (isPlain<T>) {
            Place(key).emplace<T>(value);
        } else {
            Place(key).emplace<std::any>(std::move(value));
        }
    }
    template<class T> void Set(Key key, Lent<T> record) { Place(key).emplace<Record>(std::move(record)); }

    // Zero, or empty, when there is no such value. To ask for another type than was set is an error.
    template<class T> T Get(Key key) const {
        if constexpr (std::is_enum_v<T>) {
            return static_cast<T>(Get<int32_t>(key));
        } else if constexpr (std::is_convertible_v<T, const AbstractSmartObj*>) {
            const Record* record = Find<Record>(key);
            return record && *record ? &dynamic_cast<std::remove_pointer_t<T>&>(**record) : nullptr;
        } else {
            const T* value = Find<T>(key);
            return value ? *value : T{};
        }
    }
    // Where it stands, or null: for lists and whatever else should not be copied.
    template<class T> const T* Find(Key key) const {
        const Value* value = Look(key);
        if (!value) return nullptr;
        const T* found = nullptr;
        if constexpr (isPlain<T> || std::is_same_v<T, Record>) {
            found = std::get_if<T>(value);
        } else {
            found = std::any_cast<T>(std::get_if<std::any>(value));
        }
        if (!found) ThrowWrongType(key);
        return found;
    }
    bool Contains(Key key) const { return Look(key) != nullptr; }

    void OnRelease() override;

private:
    using Record = Lent<AbstractSmartObj>;
    using Value = std::variant<bool, uint8_t, int16_t, int32_t, float, Vec2, Vec3, Quat, Record, std::any>;
    template<class T, class... Of> static constexpr bool isOneOf = (std::is_same_v<T, Of> || ...);
    template<class T> static constexpr bool isPlain =
        isOneOf<T, bool, uint8_t, int16_t, int32_t, float, Vec2, Vec3, Quat>;

    struct Argument {
        std::string_view name;
        Value value;
    };

    Value& Place(Key key);
    const Value* Look(Key key) const;
    [[noreturn]] void ThrowWrongType(Key key) const;

    std::vector<Argument> m_args;
};

} // namespace varno
