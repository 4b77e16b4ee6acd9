#pragma once

// Something that happens in the battle on this device: an id and a few values. It comes from the pool and goes back
// when its holder lets go; who is handed one reads it and keeps nothing of it.
//
//     Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_move);
//     e->Set(EntityMoveArgs::dir, stick);
//     JovLocalEventService::SubmitLocalEvent(entity, std::move(e));

#include "core/pool/SmartReferencePool.h"
#include "engine/math/Math.h"
#include "game/commands/EClientEvent.h"

#include <any>
#include <concepts>
#include <variant>

namespace varno {

class JovTargetContext;

class JovClientEvent final : public AbstractSmartObj {
public:
    JovClientEvent();
    ~JovClientEvent() override;
    static Lent<JovClientEvent> New(int32_t eventID);

    // An EClientEvent, or one of the battle world's own.
    int32_t eventID = 0;
    // Whom a projectile has hit.
    std::vector<Lent<JovTargetContext>> targetList;

    // What is neither a number, a vector or a rotation nor a pooled record may ask for memory.
    template<class T, std::same_as<T> Given> void Set(const Arg<T>& arg, Given value) {
        Value& place = Place(arg);
        place.emplace<std::conditional_t<isPlain<T>, T, std::any>>(std::move(value));
    }
    // A record belongs to the event from now on.
    template<class T> void Set(const Arg<Lent<T>>& arg, Lent<T> record) {
        Value& place = Place(arg);
        place.emplace<Record>(std::move(record));
    }

    // Zero, or empty, when it was not set.
    template<class T> const T& Get(const Arg<T>& arg) const {
        static const T none{};
        const Value* value = Find(arg);
        if (!value) return none;
        if constexpr (isPlain<T>) {
            return std::get<T>(*value);
        } else {
            return *std::any_cast<T>(&std::get<std::any>(*value));
        }
    }
    template<class T> const T* Get(const Arg<Lent<T>>& arg) const {
        const Value* value = Find(arg);
        return value ? static_cast<const T*>(std::get<Record>(*value).get()) : nullptr;
    }
    bool Contains(const AnyArg& arg) const { return Find(arg) != nullptr; }

    void OnRelease() override;

private:
    using Record = Lent<AbstractSmartObj>;
    using Value = std::variant<bool, uint8_t, int16_t, int32_t, float, Vec2, Vec3, Quat, Record, std::any>;
    template<class T, class... Of> static constexpr bool isOneOf = (std::is_same_v<T, Of> || ...);
    template<class T> static constexpr bool isPlain =
        isOneOf<T, bool, uint8_t, int16_t, int32_t, float, Vec2, Vec3, Quat>;

    struct Argument {
        const AnyArg* arg;
        Value value;
    };

    Value& Place(const AnyArg& arg);
    const Value* Find(const AnyArg& arg) const;
    void Check(const AnyArg& arg) const;

    std::vector<Argument> m_args;
};

} // namespace varno
