#pragma once

// Something that is to happen after a while, unless it is called off. Its owner lets the time pass.

#include <functional>
#include <utility>

namespace practice {

class Timer {
public:
    void Start(float seconds, std::function<void()> whenOver) {
        left = seconds;
        then = std::move(whenOver);
    }
    void Stop() { then = nullptr; }
    bool Runs() const { return then != nullptr; }

    void Advance(float seconds) {
        if (Runs() && (left -= seconds) <= 0) std::exchange(then, nullptr)();
    }

private:
    float left = 0;
    std::function<void()> then;
};

} // namespace practice
