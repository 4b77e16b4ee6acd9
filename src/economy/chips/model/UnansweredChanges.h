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
    // With a whole model, as after a lost link. False when the last change went down with that, and is to be sent
    // again.
    bool TakeWhole(const T& value) {
        const bool isLost = !values.empty() && values.back() != value;
        values.erase(values.begin(), isLost ? values.end() - 1 : values.end());
        return !isLost;
    }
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
