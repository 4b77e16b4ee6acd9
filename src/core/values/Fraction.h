#pragma once

namespace varno {

// How full a bar is. Of nothing it is empty.
constexpr float Fraction(auto part, auto whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}

} // namespace varno
