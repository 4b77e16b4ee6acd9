#pragma once

// Values by name: the arguments of a node, and what nodes leave with their caller.

#include "core/Engine.h"
#include "engine/base/Errors.h"
#include "engine/math/Math.h"

#include <string>
#include <variant>
#include <vector>

namespace engine {
class GameObject;
}

namespace varno {

class JovAbstractPlayer;

using ZevavTargets = std::vector<Ref<JovAbstractPlayer>>;
using ZevavValue = std::variant<int32_t, float, bool, std::string, Vec2, Vec3, Vec4, Quat, std::vector<float>,
                                Ref<GameObject>, ZevavTargets>;

// An argument is missing or of another type, for which its flow is refused.
struct ZevavArgumentError : GameError {
    using GameError::GameError;
};

class ZevavParamContainer {
public:
    void SetParam(const std::string& key, ZevavValue value) { m_dataSlots[key] = std::move(value); }
    bool HasParam(std::string_view key) const { return m_dataSlots.Contains(key); }

    // None when it is not there. Types are exact: 2 is no float.
    template<class T> const T* TryGetParam(std::string_view key) const {
        const ZevavValue* value = m_dataSlots.Find(key);
        if (value && !std::holds_alternative<T>(*value)) Refuse(key, "has the wrong type");
        return std::get_if<T>(value);
    }
    template<class T> T GetParam(std::string_view key, T otherwise) const {
        const T* value = TryGetParam<T>(key);
        return value ? *value : otherwise;
    }
    // One that must be there.
    template<class T> const T& GetParam(std::string_view key) const {
        const T* value = TryGetParam<T>(key);
        if (!value) Refuse(key, "is missing");
        return *value;
    }

private:
    [[noreturn]] static void Refuse(std::string_view key, std::string_view why) {
        throw ZevavArgumentError("the argument '" + std::string(key) + "' " + std::string(why));
    }

    OrderedMap<std::string, ZevavValue> m_dataSlots;
};

} // namespace varno
