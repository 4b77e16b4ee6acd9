#pragma once

// The words that every script knows.

namespace engine {

// Fingers and keys.
void AddStepsOfTheHand();
// What is on the screen and in the log.
void AddFactsOfTheEye();
// What was to be heard.
void AddFactsOfTheEar();

} // namespace engine
