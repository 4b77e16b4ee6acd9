#pragma once

// One setting of the player. It reads what is stored when it is made, tells its listeners of every change, and is
// written down only when it is asked to save.

#include "core/Engine.h"
#include "engine/base/EnumNames.h"
#include "engine/math/Math.h"

#include <array>
#include <string>
#include <vector>

namespace varno {

enum class ESettingElementType { Bool, Int, Enum, String, Float };

class SettingElement {
public:
    explicit SettingElement(ESettingElementType type) : m_elementType(type) {}
    SettingElement(const SettingElement&) = delete;
    SettingElement& operator=(const SettingElement&) = delete;
    virtual ~SettingElement() = default;

    ESettingElementType ElementType() const { return m_elementType; }
    // Changed since it was last saved or revoked.
    bool IsDirty() const { return m_isDirty; }
    // Changed while nobody listened.
    bool IsPiled() const { return m_isPiled; }
    void SetIsPiled(bool piled) { m_isPiled = piled; }

    void RegisterListener(const Callback<>& listener) { m_callback.Add(listener); }
    void RemoveListener(const Callback<>& listener) { m_callback.Remove(listener); }
    friend Delegate<>& ListenersOf(SettingElement& element) { return element.m_callback; }
    void BroadCast();

    // Back to what is stored. That may be a change, and then counts as one.
    void RevokeValue();
    // To the default, in memory only.
    void ResetValue() { OnResetValue(); }
    // Writes the preferences down when it is dirty.
    void SaveValue();
    // The first half of that. Whoever saves several at once writes them down once, with Preferences::Flush().
    void StoreValue();

protected:
    virtual void OnRevokeValue() = 0;
    virtual void OnResetValue() = 0;
    virtual void OnSaveValue() = 0;

    void MarkDirty() { m_isDirty = true; }
    void Change() {
        MarkDirty();
        BroadCast();
    }

private:
    ESettingElementType m_elementType;
    bool m_isDirty = false;
    bool m_isPiled = false;
    Delegate<> m_callback;
};

// A setting that may hold anything of its type.
template<class T> class SettingValue final : public SettingElement {
public:
    SettingValue(std::string key, T defaultValue);

    const T& Value() const { return m_curValue; }
    void SetValue(const T& value) {
        if (value == m_curValue) return;
        m_curValue = value;
        Change();
    }

private:
    T Stored() const;
    void OnRevokeValue() override { SetValue(Stored()); }
    void OnResetValue() override { SetValue(m_defaultValue); }
    void OnSaveValue() override;

    std::string m_prefKey;
    T m_defaultValue;
    T m_curValue;
};
using SettingBool = SettingValue<bool>;
using SettingInt = SettingValue<int32_t>;
using SettingString = SettingValue<std::string>;

// A number between two bounds.
class SettingFloat final : public SettingElement {
public:
    SettingFloat(std::string key, float defaultValue, float minValue = std::numeric_limits<float>::lowest(),
                 float maxValue = std::numeric_limits<float>::max());

    float Value() const { return m_curValue; }
    void SetValue(float value);
    float MinValue() const { return m_minValue; }
    float MaxValue() const { return m_maxValue; }

private:
    float Stored() const;
    void OnRevokeValue() override { SetValue(Stored()); }
    void OnResetValue() override { SetValue(m_defaultValue); }
    void OnSaveValue() override;

    std::string m_prefKey;
    float m_defaultValue, m_minValue, m_maxValue;
    float m_curValue;
};

// One of the values of an enumeration. What is stored is its place in their list, not its number.
class SettingEnum final : public SettingElement {
public:
    template<class E> SettingEnum(std::string key, E defaultValue) : SettingEnum(std::move(key)) {
        for (int32_t value = 0; value < EnumEnd<E>; ++value) {
            if (!EnumName(static_cast<E>(value)).empty()) m_valueList.push_back(value);
        }
        m_defaultIndex = IndexOf(static_cast<int32_t>(defaultValue));
        m_curIndex = Stored();
    }

    int32_t Value() const { return m_valueList[static_cast<size_t>(m_curIndex)]; }
    // The first one for a number that is no value of the enumeration.
    void SetValue(int32_t value) { SetIndex(IndexOf(value)); }
    int32_t Index() const { return m_curIndex; }
    void SetIndex(int32_t index);

private:
    explicit SettingEnum(std::string key);
    int32_t IndexOf(int32_t value) const;
    int32_t Stored() const;
    void OnRevokeValue() override { SetIndex(Stored()); }
    void OnResetValue() override { SetIndex(m_defaultIndex); }
    void OnSaveValue() override;

    std::string m_prefKey;
    std::vector<int32_t> m_valueList;
    int32_t m_defaultIndex = 0;
    int32_t m_curIndex = 0;
};

// A setting that is made of three others, each stored by itself.
class SettingGroup : public SettingElement {
protected:
    using SettingElement::SettingElement;
    virtual std::array<SettingElement*, 3> Parts() = 0;
    // To be called when parts were set: what happened to them happened to the whole.
    void TakeChanges(std::initializer_list<SettingElement*> parts);

private:
    void OnRevokeValue() final;
    void OnResetValue() final;
    void OnSaveValue() final;
};

class SettingVector3 final : public SettingGroup {
public:
    SettingVector3(const std::string& key, Vec3 defaultValue);

    Vec3 Value() const { return {m_x.Value(), m_y.Value(), m_z.Value()}; }
    void SetValue(Vec3 value);

private:
    std::array<SettingElement*, 3> Parts() override { return {&m_x, &m_y, &m_z}; }

    SettingFloat m_x, m_y, m_z;
};

// Where and how large the player wants a control on the battle screen.
class SettingWidget final : public SettingGroup {
public:
    explicit SettingWidget(const std::string& key);

    Vec3 Position() const { return m_position.Value(); }
    void SetPosition(Vec3 position);
    float Scale() const { return m_scale.Value(); }
    void SetScale(float scale);
    // Until this is set, the control stays as it was designed.
    bool Apply() const { return m_apply.Value(); }
    void SetApply(bool apply);

private:
    std::array<SettingElement*, 3> Parts() override { return {&m_position, &m_scale, &m_apply}; }

    SettingVector3 m_position;
    SettingFloat m_scale;
    SettingBool m_apply;
};

} // namespace varno
