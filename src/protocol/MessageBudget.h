#pragma once

// The memory that one message from outside may take once it is read. Two bytes on the wire can stand for an object of
// two hundred, so its length says little. A budget that begins while another one lasts is part of that one: all that a
// message carries inside it is paid from the same purse.
//
//     const MessageBudget budget;
//     if (!MessageBudget::Spend(sizeof(Record))) return;

#include <cstddef>

namespace varno {

class MessageBudget {
public:
    // A match of a hundred players with five thousand things on the ground takes less than half of it.
    static constexpr size_t limit = 48 << 20;

    MessageBudget() { ++open; }
    ~MessageBudget() {
        if (--open == 0) spent = 0;
    }
    MessageBudget(const MessageBudget&) = delete;
    MessageBudget& operator=(const MessageBudget&) = delete;

    // False, and nothing is spent, when that would come to more than `upTo` in all. Free while there is no budget.
    [[nodiscard]] static bool Spend(size_t bytes, size_t upTo = limit) {
        if (spent + bytes > upTo) return false;
        if (open > 0) spent += bytes;
        return true;
    }

private:
    static inline int open = 0;
    static inline size_t spent = 0;
};

} // namespace varno
