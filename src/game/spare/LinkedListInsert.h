#pragma once

#include <list>

namespace varno::JovUtility {

enum class InsertVerdict { BeforeThis = -1, GoOn = 0, AfterLast = 1, Refuse = 2 };

// Puts something into an ordered list. func(atom, curr, last) is asked at each element, where `last` is the one before
// or else empty, and may still refuse once more at the end. False when it has.
template<class T, class InsertComparsionFunc>
bool LinkedListInsert(std::list<T>& list, const T& atom, const InsertComparsionFunc& func) {
    if constexpr (requires { atom == nullptr; }) {
        if (atom == nullptr) return false;
    }
    for (auto curr = list.begin(); curr != list.end(); ++curr) {
        const InsertVerdict verdict = func(atom, *curr, curr == list.begin() ? T{} : *std::prev(curr));
        if (verdict == InsertVerdict::GoOn) continue;
        if (verdict != InsertVerdict::Refuse) list.insert(curr, atom);
        return verdict != InsertVerdict::Refuse;
    }
    if (!list.empty() && func(atom, list.back(), T{}) == InsertVerdict::Refuse) return false;
    list.push_back(atom);
    return true;
}

} // namespace varno::JovUtility
