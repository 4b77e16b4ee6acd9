/*
 * Holds settings in memory and moves them to and from the preferences. A setter that accepts a
 * value goes through Change, which marks the element dirty and calls its listeners; StoreValue
 * later writes what is dirty and clears the mark. Groups hold no value themselves: their parts are
 * set first, and TakeChanges then carries what happened up to the group.
 */
#include "core/settings/SettingElement.h"

#include "engine/platform/Preferences.h"

#include <algorithm>

namespace varno {

void SettingElement::BroadCast() {
    if (m_callback.Empty())
        m_isPiled = true;
    else
        m_callback();
}

void SettingElement::RevokeValue() {
    // Cleared first, because going back to the stored value may run Change, which marks the
    // element dirty again.
    m_isDirty = false;
    OnRevokeValue();
}

void SettingElement::SaveValue() {
    // StoreValue checks this as well, but without the check here a clean element would still cause
    // a flush.
    if (!m_isDirty) return;
    StoreValue();
    Preferences::Flush();
}

void SettingElement::StoreValue() {
    if (!m_isDirty) return;
    OnSaveValue();
    m_isDirty = false;
}

// Stored() needs the key and the default, so m_curValue must stay declared after both: members are
// initialised in the order of their declaration.
template<class T> SettingValue<T>::SettingValue(std::string key, T defaultValue)
    : SettingElement(std::is_same_v<T, bool>      ? ESettingElementType::Bool
                     : std::is_same_v<T, int32_t> ? ESettingElementType::Int
                                                  : ESettingElementType::String),
      m_prefKey(std::move(key)), m_defaultValue(std::move(defaultValue)), m_curValue(Stored()) {}

template<class T> T SettingValue<T>::Stored() const {
    if constexpr (std::is_same_v<T, std::string>)
        return Preferences::GetString(m_prefKey, m_defaultValue);
    else
        return Preferences::GetInt(m_prefKey, m_defaultValue);
}

template<class T> void SettingValue<T>::OnSaveValue() {
    if constexpr (std::is_same_v<T, std::string>)
        Preferences::SetString(m_prefKey, m_curValue);
    else
        Preferences::SetInt(m_prefKey, m_curValue);
}

template class SettingValue<bool>;
template class SettingValue<int32_t>;
template class SettingValue<std::string>;

SettingFloat::SettingFloat(std::string key, float defaultValue, float minValue, float maxValue)
    : SettingElement(ESettingElementType::Float), m_prefKey(std::move(key)), m_defaultValue(defaultValue),
      m_minValue(minValue), m_maxValue(maxValue), m_curValue(Stored()) {}

void SettingFloat::SetValue(float value) {
    // Pushing against a bound counts as a change, too.
    if (value == m_curValue || std::isnan(value)) return;
    // With bounds 0 and 0.5 and 0.5 already held, 0.7 is clamped to 0.5 again, yet the listeners
    // are called.
    m_curValue = std::clamp(value, m_minValue, m_maxValue);
    Change();
}

float SettingFloat::Stored() const {
    const float stored = Preferences::GetFloat(m_prefKey, m_defaultValue);
    return std::isnan(stored) ? m_defaultValue : std::clamp(stored, m_minValue, m_maxValue);
}

void SettingFloat::OnSaveValue() { Preferences::SetFloat(m_prefKey, m_curValue); }

SettingEnum::SettingEnum(std::string key) : SettingElement(ESettingElementType::Enum), m_prefKey(std::move(key)) {}

void SettingEnum::SetIndex(int32_t index) {
    index = std::clamp(index, 0, static_cast<int32_t>(m_valueList.size()) - 1);
    if (index == m_curIndex) return;
    m_curIndex = index;
    Change();
}

int32_t SettingEnum::IndexOf(int32_t value) const {
    const auto found = std::ranges::find(m_valueList, value);
    return found == m_valueList.end() ? 0 : static_cast<int32_t>(found - m_valueList.begin());
}

int32_t SettingEnum::Stored() const {
    const int32_t index = Preferences::GetInt(m_prefKey, m_defaultIndex);
    // An index outside the list gives the default, not the nearest end as in SetIndex.
    return index >= 0 && index < static_cast<int32_t>(m_valueList.size()) ? index : m_defaultIndex;
}

void SettingEnum::OnSaveValue() { Preferences::SetInt(m_prefKey, m_curIndex); }

// Relies on nobody listening to the parts: a part that changes then stays piled, which is how the
// change is noticed here. The flags are taken back so that the next call does not report it again,
// and three changed parts make one broadcast. A position inside a SettingWidget is a group too, so
// its own broadcast piles it for the widget.
void SettingGroup::TakeChanges(std::initializer_list<SettingElement*> parts) {
    bool changed = false;
    for (SettingElement* part : parts) {
        if (part->IsDirty()) MarkDirty();
        changed = changed || part->IsPiled();
        part->SetIsPiled(false);
    }
    if (changed) BroadCast();
}

void SettingGroup::OnRevokeValue() {
    for (SettingElement* part : Parts()) part->RevokeValue();
}

void SettingGroup::OnResetValue() {
    for (SettingElement* part : Parts()) part->ResetValue();
}

void SettingGroup::OnSaveValue() {
    // StoreValue and not SaveValue, so that the parts leave the flush to whoever saves the group.
    for (SettingElement* part : Parts()) part->StoreValue();
}

SettingVector3::SettingVector3(const std::string& key, Vec3 defaultValue)
    : SettingGroup(ESettingElementType::Float), m_x(key + "_x", defaultValue.x), m_y(key + "_y", defaultValue.y),
      m_z(key + "_z", defaultValue.z) {}

void SettingVector3::SetValue(Vec3 value) {
    m_x.SetValue(value.x);
    m_y.SetValue(value.y);
    m_z.SetValue(value.z);
    TakeChanges({&m_x, &m_y, &m_z});
}

// The keys nest: for "JumpBtn" the position is stored under "JumpBtn_position_x", "_y" and "_z",
// the scale under "JumpBtn_scale".
SettingWidget::SettingWidget(const std::string& key)
    : SettingGroup(ESettingElementType::Float), m_position(key + "_position", {}), m_scale(key + "_scale", 1),
      m_apply(key + "_apply", false) {}

void SettingWidget::SetPosition(Vec3 position) {
    m_position.SetValue(position);
    TakeChanges({&m_position});
}

void SettingWidget::SetScale(float scale) {
    m_scale.SetValue(scale);
    TakeChanges({&m_scale});
}

void SettingWidget::SetApply(bool apply) {
    m_apply.SetValue(apply);
    TakeChanges({&m_apply});
}

} // namespace varno
