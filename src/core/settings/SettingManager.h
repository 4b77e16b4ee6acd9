#pragma once

// All settings of the player. They are read from the preferences when this is first used, and stay for good.

#include "core/Singleton.h"
#include "core/settings/SettingElement.h"
#include "core/settings/SettingTypes.h"

namespace engine {
class GameObject;
}

namespace varno {

class SettingManager final : public Singleton<SettingManager> {
public:
    SettingManager();

    // To read a setting as another kind than it is throws.
    bool GetBool(ESettingType type) const { return GetElement<SettingBool>(type).Value(); }
    int32_t GetInt(ESettingType type) const { return GetElement<SettingInt>(type).Value(); }
    float GetFloat(ESettingType type) const { return GetElement<SettingFloat>(type).Value(); }
    const std::string& GetString(ESettingType type) const { return GetElement<SettingString>(type).Value(); }
    template<class E> E GetEnum(ESettingType type) const {
        return static_cast<E>(GetElement<SettingEnum>(type).Value());
    }

    // To set it as another kind does nothing.
    void SetBool(ESettingType type, bool value, bool needSave) { Set<SettingBool>(type, value, needSave); }
    void SetInt(ESettingType type, int32_t value, bool needSave) { Set<SettingInt>(type, value, needSave); }
    void SetFloat(ESettingType type, float value, bool needSave) { Set<SettingFloat>(type, value, needSave); }
    void SetString(ESettingType type, const std::string& value, bool needSave) {
        Set<SettingString>(type, value, needSave);
    }
    template<class E> void SetEnum(ESettingType type, E value, bool needSave) {
        Set<SettingEnum>(type, static_cast<int32_t>(value), needSave);
    }

    // For screens that work on the setting itself.
    SettingElement& GetElement(ESettingType type) const { return *m_elementDic.At(type); }
    template<class Kind> Kind& GetElement(ESettingType type) const {
        if (auto* element = dynamic_cast<Kind*>(&GetElement(type))) return *element;
        throw GameError("a setting is of another kind");
    }

    void RegisterListener(ESettingType type, const Callback<>& listener) {
        GetElement(type).RegisterListener(listener);
    }
    void RemoveListener(ESettingType type, const Callback<>& listener) { GetElement(type).RemoveListener(listener); }

    // Of all that is dirty.
    void Save();

    // Puts a control of the battle screen where the player wants it.
    void LoadUI(ESettingType type, GameObject& control) const;

private:
    template<class Kind, class... Args> void Add(ESettingType type, Args&&... args) {
        m_elementDic.Add(type, std::make_unique<Kind>(std::string(EnumName(type)), std::forward<Args>(args)...));
    }
    template<class Kind, class T> void Set(ESettingType type, const T& value, bool needSave) {
        auto* element = dynamic_cast<Kind*>(&GetElement(type));
        if (!element) return;
        element->SetValue(value);
        if (needSave) element->SaveValue();
    }

    OrderedMap<ESettingType, std::unique_ptr<SettingElement>> m_elementDic;
};

inline Delegate<>& ListenersOf(ESettingType type) { return ListenersOf(SettingManager::instance().GetElement(type)); }

} // namespace varno
