#pragma once

#include "core/Engine.h"

#include <vector>

namespace varno {

// A stack of objects, T = Shared<...> or Ref<...>, on which each may be allowed to lie only once.
template<class T> class SimpleStack {
public:
    explicit SimpleStack(bool isUnique) : isUnique(isUnique) {}

    int32_t Count() const { return static_cast<int32_t>(list.size()); }
    // From the bottom.
    const T& operator[](int32_t index) const {
        if (index < 0 || index >= Count()) ThrowBadIndex(static_cast<size_t>(index), list.size());
        return list[static_cast<size_t>(index)];
    }

    // Pushed again, an object comes up from where it lay.
    void Push(const T& object) {
        const T pushed = object;
        if (isUnique) std::erase(list, pushed);
        list.push_back(pushed);
    }
    // None from an empty stack.
    T Pop() {
        T top;
        TryPop(top);
        return top;
    }
    bool TryPop(T& top) {
        top = {};
        if (list.empty()) return false;
        top = std::move(list.back());
        list.pop_back();
        return true;
    }

private:
    std::vector<T> list;
    const bool isUnique;
};

} // namespace varno
