#pragma once

// Data that screens may still show after its owner replaced it. A std::shared_ptr, but using an empty one is a
// logged error instead of a crash.

#include "engine/base/Errors.h"

#include <memory>

namespace engine {

template<class T> class Shared : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Shared(std::shared_ptr<T> other) : std::shared_ptr<T>(std::move(other)) {}

    T* operator->() const {
        if (!this->get()) ThrowNullAccess(typeid(T));
        return this->get();
    }
    T& operator*() const { return *operator->(); }
};

template<class T, class... Args> Shared<T> MakeShared(Args&&... args) {
    return Shared<T>(std::make_shared<T>(std::forward<Args>(args)...));
}

} // namespace engine

template<class T> struct std::hash<engine::Shared<T>> : std::hash<std::shared_ptr<T>> {};
