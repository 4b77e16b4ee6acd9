#pragma once

// What is to be seen in the canvases, in words: an object a line, with its kind, its text, what a control shows, and
// its place in pixels from the lower left corner. Windows come from back to front.
//
//     Shop
//       Title: Text "Offers of the day" at 60,940 300x40
//       Sound: Toggle on at 800,900 40x40
//
// What is hidden is left out: switched off, transparent, beyond the screen or cut off by a mask.

#include <string>

namespace engine {

std::string PrintScreen();

} // namespace engine
