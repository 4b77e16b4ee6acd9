#pragma once

// Tells the player why he cannot do what he asked for.

namespace varno::WrongNotice {

void UnableToAct();
void LifeIsTooHigh();

} // namespace varno::WrongNotice
