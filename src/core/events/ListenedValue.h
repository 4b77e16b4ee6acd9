#pragma once

// A value that tells its listeners when it changes, and remembers what it was before. Floats and vectors count as
// unchanged within a thousandth.
//
//     ListenedValue<int32_t> score;
//     Listen(score, &ScoreWidget::OnScoreChanged); // (int32_t before, int32_t now)
//     score.SetValue(12);
//
// Who changes several values at once sets each silently, then has each tell.

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

namespace detail {

template<class T> bool SameValue(const T& a, const T& b) { return a == b; }
inline bool SameValue(float a, float b) { return std::abs(a - b) <= 0.001f; }
inline bool SameValue(double a, double b) { return std::abs(a - b) <= std::numeric_limits<double>::denorm_min(); }
inline bool SameValue(Vec2 a, Vec2 b) { return SameValue(a.x, b.x) && SameValue(a.y, b.y); }
inline bool SameValue(Vec3 a, Vec3 b) { return SameValue(a.x, b.x) && SameValue(a.y, b.y) && SameValue(a.z, b.z); }
inline bool SameValue(Quat a, Quat b) {
    return SameValue(a.x, b.x) && SameValue(a.y, b.y) && SameValue(a.z, b.z) && SameValue(a.w, b.w);
}

} // namespace detail

template<class T> class ListenedValue {
public:
    // Without a value of its own, the first one that is set counts as a change whatever it is.
    ListenedValue() = default;
    explicit ListenedValue(const T& value) : preValue(value), curValue(value), isInitialized(true) {}
    // Listeners belong to one holder.
    ListenedValue(const ListenedValue&) = delete;
    ListenedValue& operator=(const ListenedValue&) = delete;

    const T& Value() const { return curValue; }
    const T& PreValue() const { return preValue; }
    bool IsValueChanged() const { return isValueChanged; } // by the last set
    bool IsInitialized() const { return isInitialized; }

    void SetValue(const T& value) {
        SetValueSilently(value);
        ApplyChange();
    }

    void SetValueSilently(const T& value) {
        isValueChanged = !isInitialized || !detail::SameValue(curValue, value);
        if (!isValueChanged) return;
        preValue = std::exchange(curValue, value);
        isInitialized = true;
    }

    void ApplyChange() {
        if (!isValueChanged) return;
        // Copies, because a listener may set the value again.
        const T before = preValue, now = curValue;
        OnValueChanged(before, now);
    }

    Delegate<T, T> OnValueChanged;

private:
    T preValue{};
    T curValue{};
    bool isInitialized = false;
    bool isValueChanged = false;
};

template<class T> Delegate<T, T>& ListenersOf(ListenedValue<T>& value) { return value.OnValueChanged; }

} // namespace varno
