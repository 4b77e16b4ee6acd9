#pragma once

// The values that the player has given one of the server's fields, and that have not come back yet. The client echoes
// whatever it takes over from the server, so the answer to a change that a later one has replaced must be passed over:
// the two values would chase each other for ever.

#include <algorithm>
#include <vector>

namespace varno {

template<class T> class UnansweredChanges {
public:
    void Add(const T& value) { values.push_back(value); }
    void Clear() { values.clear(); }
    // False when the answer to a later change is still to come.
    bool TakeAnswer(const T& value) {
        const auto answered = std::ranges::find(values, value);
        values.erase(values.begin(), answered == values.end() ? answered : answered + 1);
        return values.empty();
    }

private:
    std::vector<T> values;
};

} // namespace varno
