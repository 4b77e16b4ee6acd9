/*
 * Works out from its age alone how far a particle has flown, how large it is and what colour it
 * has, so nothing is kept from frame to frame.
 */
#include "engine/particles/Spray.h"

#include "engine/base/Numbers.h"

#include <algorithm>

namespace engine {

void Spray::Describe(Fields<Spray>& fields) {
    fields("delay", &Spray::delay);
    fields("count", &Spray::count);
    fields("rate", &Spray::rate);
    fields("during", &Spray::during);
    fields("life", &Spray::life);
    fields("at", &Spray::at);
    fields("radius", &Spray::radius);
    fields("direction", &Spray::direction);
    fields("spread", &Spray::spread);
    fields("speed", &Spray::speed);
    fields("drag", &Spray::drag);
    fields("rise", &Spray::rise);
    fields("inWorld", &Spray::inWorld);
    fields("form", &Spray::form);
    fields("size", &Spray::size);
    fields("stretch", &Spray::stretch);
    fields("colors", &Spray::colors);
    fields("glow", &Spray::glow);
}

float Spray::WayAfter(float seconds) const {
    return speed * (drag > 0 ? (1 - std::exp(-drag * seconds)) / drag : seconds);
}

float Spray::SizeAt(float age, float ownLife) const {
    const float left = 1 - age / ownLife;
    // The last 45% of life, but at most 1.2 seconds, goes to shrinking: 0.9 seconds for a life of
    // 2.
    const float shrinking = std::min(ownLife * 0.45f, 1.2f);
    return Lerp(size.y, size.x, left * left * left * left) * Clamp01((ownLife - age) / shrinking);
}

Paint Spray::ColorAt(float partOfLife) const {
    if (colors.empty()) return {};
    // Three colours at 0.75 give place 1.5, halfway from the second to the third.
    const float place = Clamp01(partOfLife) * static_cast<float>(colors.size() - 1);
    const auto before = ToInteger<size_t>(place);
    return Lerp(colors[before], colors[std::min(before + 1, colors.size() - 1)], place - std::floor(place));
}

} // namespace engine
