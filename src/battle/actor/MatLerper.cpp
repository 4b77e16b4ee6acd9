/*
 * Writes a value that swings between two bounds to one property of its materials, while it is
 * open.
 */
#include "battle/actor/MatLerper.h"

namespace varno {

void MatLerper::Restart(bool running) {
    enable = running;
    timer = 0;
    Write(args.min);
}

void MatLerper::Update(float delta) {
    if (!enable || args.lastTime <= 0) return;
    timer += delta;
    if (timer > args.lastTime) timer = 0;
    const float half = args.lastTime * 0.5f;
    // With a lastTime of 2, half is 1: the least value at 0, the greatest at 1, midway at 1.5.
    Write(Lerp(args.max, args.min, std::abs(timer - half) / half));
}

void MatLerper::Write(float value) {
    for (const Shared<Material>& material : mats) material->SetFloat(propertyID, value);
}

} // namespace varno
