#pragma once

// Where an object goes that loses its owner while one of its own operations may still be running. It gets no more
// calls from then on and is freed at the end of the frame.

#include "engine/base/Ref.h"

#include <memory>

namespace engine {

void KeepUntilEndOfFrame(std::shared_ptr<void> object);
void FreeRetired();

template<class T> void Retire(std::unique_ptr<T> object) {
    if (!object) return;
    if constexpr (std::derived_from<T, Trackable>) object->EndLife();
    KeepUntilEndOfFrame(std::shared_ptr<void>(std::move(object)));
}

} // namespace engine
